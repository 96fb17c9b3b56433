/*
 * Shows the current and the best streak as two coloured bands above the progress of the week, all
 * inside one pressable card that opens the streak screen. Both numbers arrive as props, and
 * nothing is loaded or kept here. The card picks the icon, text and colours of a band, and a
 * shared row component lays them out. The trophy is drawn here as an SVG.
 */
import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { type ClassicColor, classicColors } from '../controls/colors'
import { StreakIcon } from '../controls/icons/StreakIcon'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { WeeklyStreakProgress } from '../streak/WeeklyStreakProgress'

export function StreakCard({ currentStreak, bestStreak }: { currentStreak: number; bestStreak: number }) {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <PressableFeedback onPress={() => router.navigate('/streak')} style={styles.card}>
      <StreakRow
        icon={<StreakIcon width={20} />}
        label={t('progress.streak.dailyStreak')}
        value={currentStreak}
        color="orange"
        bgColor={applyAlphaToColor(classicColors.yellow, 0.15)}
      />
      <StreakRow
        icon={<TrophyIcon size={20} />}
        label={t('progress.streak.bestStreak')}
        value={bestStreak}
        color="green"
        bgColor={applyAlphaToColor(classicColors.green, 0.12)}
      />
      <WeeklyStreakProgress currentStreak={currentStreak} />
    </PressableFeedback>
  )
}

/**
 * `color` is a palette name, because it goes to `StyledText`. `bgColor` is a finished colour
 * string, because it already contains the opacity.
 */
type StreakRowProps = { icon: ReactNode; label: string; value: number; color: ClassicColor; bgColor: string }

/**
 * Puts the label and the value in separate white pills, which `space-between` pushes to opposite
 * ends of the tinted band. `color` reaches the two texts but not the icon, so the caller has to
 * pass an icon that matches.
 */
function StreakRow({ icon, label, value, color, bgColor }: StreakRowProps) {
  return (
    <View style={[styles.band, { backgroundColor: bgColor }]}>
      <View style={styles.pill}>
        {icon}
        <StyledText type="smallBold" color={color}>
          {label}
        </StyledText>
      </View>
      <View style={styles.pill}>
        <StyledText type="bold" color={color}>
          {value}
        </StyledText>
      </View>
    </View>
  )
}

/**
 * The paths use a square of 100 units that is scaled to `size`: at 20, the stroke of 9 units is
 * 1.8 wide. The order of the paths matters. The cup comes last and covers the inner ends of the
 * handles and the top of the stem, which starts at 62 while the cup reaches down to 66.
 */
function TrophyIcon({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100" fill="none">
      <Path
        d="M26 18H10C10 38 16 50 32 52M74 18H90C90 38 84 50 68 52M50 62V80"
        stroke={classicColors.green}
        strokeWidth={9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path d="M30 80H70A5 5 0 0 1 75 85V92H25V85A5 5 0 0 1 30 80Z" fill={classicColors.green} />
      <Path d="M24 8H76V38C76 54 65 66 50 66C35 66 24 54 24 38Z" fill="#62EB69" />
    </Svg>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderWidth: 2, borderColor: classicColors['light-grey-3'], borderRadius: 24 },
  band: { flexDirection: 'row', justifyContent: 'space-between', padding: 6, borderRadius: 9999 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 9999,
    backgroundColor: classicColors.white,
  },
})
