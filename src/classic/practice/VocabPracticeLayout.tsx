/*
 * Frames a practice with a title, a close button and the content that fits the state of the round.
 * The controller is the only source of that state: while it loads there is a spinner, then the
 * progress bar with the children, and when the index reaches the number of exercises, the summary.
 * The same comparison decides when a new streak may be celebrated, so a celebration can only begin
 * over the summary.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { layoutStyles } from '@/design/tokens'
import type { VocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { CircularLoader } from '../controls/CircularLoader'
import { CloseButton } from '../controls/CloseButton'
import { classicColors } from '../controls/colors'
import { PageTitle } from '../controls/PageTitle'
import { ProgressBar } from '../controls/ProgressBar'
import { useBackOrHome } from '../controls/useBackOrHome'
import { StreakCelebrationContainer } from '../streak/StreakCelebrationContainer'
import type { BrimoVisualizerStatus } from '../tutor/BrimoVisualizer'
import { RoundInfo } from './RoundInfo'
import { RoundSummary } from './RoundSummary'

/**
 * The children are the exercises themselves, which lets each practice bring its own kind while the
 * frame stays the same.
 */
type VocabPracticeLayoutProps = {
  mode: VocabPracticeType
  controller: VocabPracticeController
  brimoStatus: BrimoVisualizerStatus
  /** Rendered until the last exercise of the round has ended. */
  children: ReactNode
}

/** The layout of both classic practices: the progress and the exercises, and a summary after each round. */
export function VocabPracticeLayout({ mode, controller, brimoStatus, children }: VocabPracticeLayoutProps) {
  const { t } = useLocalization()
  const { currentRoundIndex, totalRounds, newStreak, currentRoundExercises, currentIndex } = controller
  // The index runs one past the last exercise: with 5 exercises, 4 is the last one and 5 means
  // that the round is over. Without a list the right side is undefined, which no index equals, so
  // a round that has not been loaded is not over.
  const isRoundOver = currentIndex === currentRoundExercises?.length
  return (
    // A late celebration waits for the end of the next round, because it would cover the exercises.
    <StreakCelebrationContainer newStreak={isRoundOver ? newStreak : null}>
      <View style={styles.screen}>
        <PageTitle
          left={<CloseButton onPress={useBackOrHome()} />}
          right={totalRounds > 1 && <RoundInfo totalRounds={totalRounds} currentRound={currentRoundIndex + 1} />}
          style={styles.title}
        >
          {t(mode === VOCAB_PRACTICE_TYPES.PRACTICE ? 'vocab.practice' : 'vocab.review')}
        </PageTitle>
        <Round controller={controller} brimoStatus={brimoStatus}>
          {children}
        </Round>
      </View>
    </StreakCelebrationContainer>
  )
}

/**
 * Chooses one of three views. The order of the checks matters, since the length can only be read
 * once the list is there.
 */
function Round({ controller, brimoStatus, children }: Omit<VocabPracticeLayoutProps, 'mode'>) {
  const { loading, currentRoundExercises, currentIndex } = controller
  // `loading` is checked even if a list exists, so exercises that are still held during a new load
  // are not shown.
  if (loading || !currentRoundExercises) {
    return (
      <View style={styles.loading}>
        <CircularLoader showTrack rounded variant="large" color="black" />
      </View>
    )
  }
  const count = currentRoundExercises.length
  // An empty list ends up here at once, because 0 equals 0. The summary then offers to try the
  // round again, and the division below never has a count of 0.
  if (currentIndex === count) {
    return (
      <View style={layoutStyles.flex1}>
        <RoundSummary controller={controller} brimoStatus={brimoStatus} />
      </View>
    )
  }
  // With 5 exercises the bar goes through 0, 0.2, 0.4, 0.6 and 0.8. It does not reach 1, because
  // at that point the summary replaces it.
  return (
    <>
      <ProgressBar rounded={false} progress={currentIndex / count} color={classicColors.primary} height={8} />
      {children}
    </>
  )
}

/**
 * `overflow` clips whatever the children place outside the screen, for example content that waits
 * beside it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  title: { paddingTop: 8, paddingHorizontal: 16, marginBottom: 12 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
