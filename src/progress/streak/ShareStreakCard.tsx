/*
 * Draws a square card with the streak in very large digits and a label below it, in front of a
 * faint flame. The flame is positioned absolutely and comes first, so it takes no space from the
 * text and is painted behind it. A long number shrinks to stay on one line.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import { flameOutline } from './flameOutline'

/** The image with which learners share their streak. */
export function ShareStreakCard({ streak }: { streak: number }) {
  const { t } = useLocalization()
  return (
    <View style={styles.card}>
      <View style={styles.behind}>
        <FlameGlow height={342} />
      </View>
      <View style={styles.text}>
        <AppText variant="display3xl" numberOfLines={1} adjustsFontSizeToFit style={[textStyles.inverse, styles.count]}>
          {streak}
        </AppText>
        <AppText variant="headingL" style={textStyles.inverse}>
          {t('new.streak.days')}
        </AppText>
      </View>
    </View>
  )
}

/**
 * Layers two copies of the same outline: a flat one at 8% opacity, and a smaller, shifted one
 * whose gradient runs from transparent at the top to 24% at the bottom. The width is derived from
 * the height by the outline's ratio, so the two cannot drift apart when the height changes.
 */
function FlameGlow({ height }: { height: number }) {
  const white = colors.content.inverse
  return (
    <Svg width={height * flameOutline.ratio} height={height} viewBox={flameOutline.viewBox}>
      <Defs>
        <LinearGradient id="streakFlameGlow" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={white} stopOpacity="0" />
          <Stop offset="1" stopColor={white} stopOpacity="1" />
        </LinearGradient>
      </Defs>
      <Path d={flameOutline.path} fill={white} opacity={0.08} />
      <Path d={flameOutline.path} fill="url(#streakFlameGlow)" opacity={0.24} transform="translate(28 50) scale(0.9)" />
    </Svg>
  )
}

/**
 * Used for width and height, so the image has the same shape on every device. The glow is 342
 * high, which leaves 9 above and below it.
 */
const SIDE = 360

const styles = StyleSheet.create({
  card: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.large,
    backgroundColor: colors.background.accent,
  },
  behind: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  text: { alignSelf: 'stretch', alignItems: 'center', transform: [{ translateY: spacing[32] }] },
  /** As wide as the card. If the text set the width, rounding could cut off the number. */
  count: { alignSelf: 'stretch', textAlign: 'center' },
})
