/*
 * Lays out one exercise according to its phase, which comes from the surrounding exercise
 * provider. While the learner responds, the top slot shows the recording button; once a result is
 * shown, a pill takes its place. The footer changes in the same way, from an offer to give up to
 * the buttons that lead on. Those buttons also rate the word if the exercise is of type `speak`,
 * and the flash cards reuse that pair for their own ratings.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { textStyles } from '@/design/tokens'
import { ExercisePhaseType, ExerciseResultType, getExerciseConfig } from '@/vocabulary/practice/exercise'
import { useVocabExercise } from '@/vocabulary/practice/VocabExerciseProvider'
import { BlueButton } from '../controls/BlueButton'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { getHalfWidthStyle } from '../controls/getHalfWidthStyle'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { LiveKitRecordingButton } from '../controls/talk/LiveKitRecordingButton'
import { SentenceBody, SentenceHint } from './SentenceBody'
import { SpeakBody } from './SpeakBody'

const GIVING_UP_DELAY_MS = 1000

/** One spoken exercise, with its result and the buttons below it. */
export function PracticeExercise() {
  // Everything below reads the exercise from context, so this component must be rendered inside
  // `VocabExerciseProvider`.
  const { t } = useLocalization()
  const { exercise, phase, tryAgain, livekit } = useVocabExercise()
  // Called here and not in `DontKnow`, which is unmounted while a result is shown. The offer is
  // thus remembered, and after another try it is there without a second wait.
  const isGivingUpOffered = useGivingUpOffered()
  const isOver = phase.type === ExercisePhaseType.SHOWING_RESULT
  // Also false while there is no result yet, so a wrong answer must be tested as `isOver &&
  // !isCorrect`, as the "try again" button does.
  const isCorrect = isOver && phase.result === ExerciseResultType.CORRECT
  // Both slots are rendered even when they have no content. Their minimum height holds the space,
  // so the body between them does not jump when the phase changes.
  return (
    <View style={styles.page}>
      <View style={styles.card}>
        <ConditionalScrollView hideDividers contentContainerStyle={styles.content}>
          <View style={styles.slot}>
            {isOver && <ResultPill isCorrect={isCorrect} />}
            {phase.type === ExercisePhaseType.USER_RESPONDING && (
              <View style={styles.listening}>
                <LiveKitRecordingButton
                  autoRecord
                  size={30}
                  setMicEnabled={livekit.setMicEnabled}
                  localMicTrack={livekit.localMicTrack}
                />
                <StyledText>{t('vocab.practice.listening')}</StyledText>
              </View>
            )}
          </View>
          {exercise.type === 'speak' ? <SpeakBody /> : <SentenceBody />}
          <View style={[styles.slot, styles.atBottom]}>
            {!isOver && exercise.type !== 'speak' && <SentenceHint />}
            {isOver && !isCorrect && (
              <PressableFeedback onPress={tryAgain} style={styles.tryAgain}>
                <Ionicons name="refresh" size={20} />
                <StyledText type="bold">{t('vocab.practice.tryAgain')}</StyledText>
              </PressableFeedback>
            )}
          </View>
        </ConditionalScrollView>
      </View>
      <View style={styles.footer}>
        {isOver ? (
          // The last button disappears with the exercise. Move the keyboard focus here, so that screen readers read
          // the answer.
          <View role="group" aria-label={getExerciseConfig(exercise).target}>
            <NextButtons isCorrect={isCorrect} />
          </View>
        ) : (
          isGivingUpOffered && <DontKnow />
        )}
      </View>
    </View>
  )
}

/**
 * Mounted anew for each result, since the parent removes it when the phase leaves
 * `SHOWING_RESULT`. That is why the fade plays again after another try.
 */
function ResultPill({ isCorrect }: { isCorrect: boolean }) {
  const color = isCorrect ? classicColors.green : classicColors.grey
  return (
    <Animated.View entering={FadeIn} style={[styles.result, { backgroundColor: color }]}>
      <Ionicons name={isCorrect ? 'checkmark' : 'close'} size={scaledFontSize(30)} color={classicColors.white} />
    </Animated.View>
  )
}

/** Returns true once the learner has had `GIVING_UP_DELAY_MS` to answer, and stays true. */
function useGivingUpOffered() {
  // Reduced to a boolean so that the effect below depends only on whether the learner is
  // responding, not on the identity of the phase object.
  const isResponding = useVocabExercise().phase.type === ExercisePhaseType.USER_RESPONDING
  const [isOffered, setIsOffered] = useState(false)
  useEffect(() => {
    // Time counts only within one uninterrupted response. If the phase changes after 600 ms, the
    // cleanup cancels the timer, and the next response starts again from 0. Nothing sets the state
    // back to false, so the offer lasts until the component is unmounted.
    if (!isResponding) return
    const timer = setTimeout(() => setIsOffered(true), GIVING_UP_DELAY_MS)
    return () => clearTimeout(timer)
  }, [isResponding])
  return isOffered
}

function DontKnow() {
  const { t } = useLocalization()
  const { handleGiveUp } = useVocabExercise()
  return (
    <Animated.View entering={FadeIn}>
      <PressableFeedback onPress={handleGiveUp} style={styles.dontKnow}>
        <StyledText style={textStyles.secondary}>{t('vocab.practice.dontKnow')}</StyledText>
      </PressableFeedback>
    </Animated.View>
  )
}

/**
 * Exercises of other types than `speak` get one button that moves on without a rating, and the
 * result changes only its text. A `speak` exercise shows both rating buttons whatever the result
 * was, so the learner's own judgement is what gets passed on.
 */
function NextButtons({ isCorrect }: { isCorrect: boolean }): ReactNode {
  const { t } = useLocalization()
  const { exercise, nextExercise } = useVocabExercise()
  if (exercise.type !== 'speak') {
    // Wrapped in a function so that the press event does not arrive as the first argument, where
    // `nextExercise` takes a word.
    return (
      <BlueButton small onPress={() => nextExercise()}>
        {t(isCorrect ? 'vocab.practice.tapContinue' : 'vocab.practice.tapSkip')}
      </BlueButton>
    )
  }
  return <WordResultButtons onResult={(result) => nextExercise(exercise.vocab, result)} />
}

/** Buttons for the learner to rate how well they know the word. */
export function WordResultButtons({ onResult }: { onResult: (result: 'mastered' | 'stillLearning') => void }) {
  const { t } = useLocalization()
  const learning = t('vocab.practice.learning')
  const mastered = t('vocab.practice.mastered')
  // Gets both labels, because the two buttons share one style and the longer text matters to both.
  const halfWidthStyle = getHalfWidthStyle('smallButton', [learning, mastered])
  return (
    <View style={styles.buttons}>
      <BlueButton
        small
        style={halfWidthStyle}
        icon={<Ionicons name="repeat" size={20} color={classicColors.white} />}
        onPress={() => onResult('stillLearning')}
      >
        {learning}
      </BlueButton>
      <BlueButton
        small
        style={halfWidthStyle}
        icon={<Ionicons name="checkmark" size={20} color={classicColors.white} />}
        onPress={() => onResult('mastered')}
      >
        {mastered}
      </BlueButton>
    </View>
  )
}

/**
 * The footer's minimum height reserves its place before giving up is offered, so the card above
 * does not shrink when a button that fits into 64 appears.
 */
const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', gap: 16, padding: 16 },
  card: { flex: 1, borderWidth: 2, borderColor: classicColors['light-grey-3'], borderRadius: 32 },
  content: { flexGrow: 1, justifyContent: 'space-between', gap: 16, padding: 20 },
  slot: { minHeight: 50, alignItems: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  listening: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  result: { paddingHorizontal: 20, paddingVertical: 6, borderRadius: 9999 },
  tryAgain: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8 },
  footer: { minHeight: 64, justifyContent: 'center' },
  dontKnow: { alignItems: 'center', padding: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
})
