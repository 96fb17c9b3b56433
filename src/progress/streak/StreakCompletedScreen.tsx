/*
 * Waits until the last seen streak has been loaded from the local store and then shows the
 * celebration; before that, only the coloured background is visible. The celebration reads the
 * streak and the number to count from once, and passes them on to the flame, the milestone widget
 * and the analytics event. Flexible spaces between the parts absorb differences in screen height.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useStreaksLoaded } from '@/core/stores/useStreakLocalStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { colors, grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { MilestoneWidget } from './MilestoneWidget'
import { getMilestoneProgress } from './milestones'
import { StreakFire } from './StreakFire'
import { useStreakCount } from './useStreakCount'
import { useFormatDays } from './useStreakTexts'

/**
 * A given `onContinue` replaces the default completely, so it has to leave the screen itself.
 */
type Props = { onContinue?: () => void }

/** Celebrates a streak that a practice has just extended. By default, "Continue" closes the screen. */
export function StreakCompletedScreen({ onContinue }: Props) {
  const insets = useSafeAreaInsets()
  // The celebration must not mount earlier, because the flame takes its starting number only when
  // it mounts. A value that arrived later would not become the start of the count.
  const isLastSeenStreakLoaded = useStreaksLoaded()
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom + spacing[16] }]}>
      <StatusBar style="light" />
      {isLastSeenStreakLoaded && <Celebration onContinue={onContinue} />}
    </View>
  )
}

function Celebration({ onContinue }: Props) {
  const { t } = useLocalization()
  const router = useRouter()
  const formatDays = useFormatDays()
  // In a low window the flame gets a height of 260 instead of 320, which leaves more room for the
  // text and the button.
  const isLow = useIsLowWindow()
  const { streak, from } = useStreakCount()
  // Null from 365 days on, as no milestone follows; the widget is then left out. For a streak of
  // 8, the target is 30 with 22 days remaining.
  const milestone = getMilestoneProgress(streak)
  useScreenViewedEvent('streak_completed_viewed', { streak })
  return (
    <View style={[tabletStyles.contentColumn, styles.column]}>
      <SpokenTitle>{t('progress.streak.title')}</SpokenTitle>
      <Space parts={1.5} />
      <View style={[styles.flame, isLow && styles.low]}>
        <StreakFire from={from} to={streak} />
      </View>
      <Space parts={1.75} />
      {milestone && <MilestoneWidget progress={milestone.progress} daysRemaining={formatDays(milestone.remaining)} />}
      <Space parts={1.5} />
      <AppText variant="bodyTextM" style={[textStyles.inverse, textStyles.centered]}>
        {t('progress.streak.description')}
      </AppText>
      <Space parts={1.5} />
      <Button variant="secondary" size="large" onPress={onContinue ?? router.back}>
        {t('common.continue')}
      </Button>
    </View>
  )
}

/** Fills a share of the free height, in proportion to `parts`. */
const Space = ({ parts }: { parts: number }) => <View style={{ flex: parts }} />

/**
 * The four spaces add up to 6.25 parts. With 250 points of free height, a space of 1.5 parts gets
 * 60 and the one of 1.75 parts gets 70.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: grid.margin, backgroundColor: colors.background.accent },
  column: { flex: 1 },
  flame: { height: 320 },
  low: { height: 260 },
})
