/*
 * Shows the duration of a roleplay and, below it, a scrolling grid of scores with two in a row.
 * Until the scores arrive, a loading message takes the place of the grid's entries. The entrance
 * of the cards follows `enterProgress`, whereas the bars inside them run on delays in milliseconds
 * that count from the moment a widget mounts. Scores that arrive after the entrance therefore
 * appear at full size at once, but their bars still fill one by one.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { AppText } from '@/design/text/AppText'
import { grid, spacing, textStyles } from '@/design/tokens'
import { overshoot, type ProgressWindow, progressIn } from './enterMotion'
import { ResultsFade, ResultsLayout, type ResultsProps } from './ResultsLayout'
import { RiseIn } from './RiseIn'
import { StatCard } from './StatCard'
import { StatsWidget } from './StatsWidget'

/**
 * Shared by the duration and the loading message, so that both rise together.
 */
const TIME_WINDOW: ProgressWindow = [0.74, 0.9]
const FOOTER_HEIGHT = 140
/**
 * Also part of the grid's top padding, so that the first row rests below the fade and only
 * scrolled content passes under it.
 */
const TOP_FADE_HEIGHT = spacing[32]

/** `value`: 0 to 100. */
export type Score = { label: string; value: number }

type Props = ResultsProps & {
  durationSeconds: number
  /** Undefined until the server has evaluated the roleplay. */
  scores: Score[] | undefined
}

/** The results of a roleplay: its duration and the scores. */
export function RoleplayStatsContent({ durationSeconds, scores, ...layout }: Props) {
  const { t } = useLocalization()
  const { enterProgress } = layout
  const insets = useSafeAreaInsets()
  // Gives the formatter a whole number that is not negative: 59.6 becomes 60, and -3 becomes 0.
  const seconds = Math.max(0, Math.round(durationSeconds))
  return (
    <ResultsLayout {...layout} footerHeight={FOOTER_HEIGHT}>
      <RiseIn progress={enterProgress} fadeWindow={TIME_WINDOW} distance={20} style={styles.time}>
        <StatCard
          value={convertSecondsToMinutesAndSeconds(seconds)}
          label={t('new.conversation.stats.time')}
          iconName="time"
        />
      </RiseIn>
      <View style={styles.scores}>
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.grid, { paddingBottom: FOOTER_HEIGHT + insets.bottom + spacing[40] }]}
        >
          {!scores && <AwaitedScores enterProgress={enterProgress} />}
          {scores?.map((score, index) => (
            <ScoreEntry key={score.label} {...score} index={index} enterProgress={enterProgress} />
          ))}
        </ScrollView>
        <ResultsFade enterProgress={enterProgress} edge="top" height={TOP_FADE_HEIGHT} />
      </View>
    </ResultsLayout>
  )
}

/**
 * Used only while `scores` is undefined. An empty array counts as evaluated and leaves the grid
 * empty.
 */
function AwaitedScores({ enterProgress }: Pick<ResultsProps, 'enterProgress'>) {
  const { t } = useLocalization()
  return (
    <RiseIn progress={enterProgress} fadeWindow={TIME_WINDOW} distance={20} style={styles.awaited}>
      <LoadingDots />
      <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered]}>
        {t('new.conversation.complete.collecting')}
      </AppText>
    </RiseIn>
  )
}

// Parts of `enterProgress`, from 0 to 1.
const FIRST_ENTRANCE_START = 0.7
/**
 * The score at index 0 enters from 0.7 to 0.8, the one at index 5 from 0.9 to 1. Six scores fit,
 * and more would need a smaller stagger.
 */
const ENTRANCE_STAGGER = 0.04
const ENTRANCE_SHARE = 0.1
const OVERSHOOT = 1.5
/** Start the bars after the sheet has moved in, when they are visible. */
const FIRST_BAR_MS = 500
/**
 * The bar at index 3 starts after 500 + 3 * 90 = 770 ms.
 */
const BAR_STAGGER_MS = 90

function ScoreEntry({
  label,
  value,
  index,
  enterProgress,
}: Score & { index: number; enterProgress: SharedValue<number> }) {
  const start = FIRST_ENTRANCE_START + ENTRANCE_STAGGER * index
  // Limits the number as well as the bar, so 104 shows as 100. The text is rounded but the bar is
  // not: 86.6 reads "87" and fills 0.866 of the track.
  const score = Math.max(0, Math.min(100, value))
  // Opacity uses the plain progress, and only the scale goes above 1 before it settles.
  const entrance = useAnimatedStyle(() => {
    const entranceProgress = progressIn(enterProgress.get(), [start, start + ENTRANCE_SHARE])
    return { opacity: entranceProgress, transform: [{ scale: overshoot(entranceProgress, OVERSHOOT) }] }
  })
  return (
    <Animated.View style={[styles.score, entrance]}>
      <StatsWidget
        value={Math.round(score)}
        label={label}
        progress={score / 100}
        animationDelay={FIRST_BAR_MS + index * BAR_STAGGER_MS}
      />
    </Animated.View>
  )
}

/**
 * Half of it surrounds each score and is subtracted from the grid's own padding. The outer edges
 * thus still line up with `grid.margin`, and neighbours are one full gap apart.
 */
const GAP = grid.gutter

const styles = StyleSheet.create({
  time: { paddingHorizontal: grid.margin },
  // Negative, because the grid has additional padding for the fade.
  scores: { flex: 1, marginTop: -spacing[16] },
  // Each score has half of the gap as its padding, so that two of them fill a row.
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingTop: TOP_FADE_HEIGHT - GAP / 2,
    paddingHorizontal: grid.margin - GAP / 2,
  },
  awaited: { width: '100%', alignItems: 'center', gap: spacing[16], paddingTop: spacing[40] },
  score: { width: '50%', padding: GAP / 2 },
})
