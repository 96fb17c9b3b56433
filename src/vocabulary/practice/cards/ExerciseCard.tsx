/*
 * Shows an exercise and follows its progress. If there is a prompt, it stands alone until the
 * answer is graded, and the sentence replaces it. Otherwise the sentence is visible from the
 * start, with or without blanks, and its words change colour as they are recognised. The progress
 * comes from the practice session store through `useExerciseState`, so cards that wait behind the
 * front card or are leaving can render too.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VocabExercise } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, spacing, textStyles } from '@/design/tokens'
import { type TextVariant, typeScale } from '@/design/type'
import { BLANK_PADDING } from '@/words/BlankPill'
import { type FillBlanksPrompt, FillBlanksRow } from '@/words/FillBlanksRow'
import { SegmentedText } from '@/words/SegmentedText'
import { useWordInfoPress } from '@/words/WordInfoProvider'
import { ExercisePhaseType, ExerciseResultType } from '../exercise'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import type { VocabExerciseContext } from '../VocabExerciseProvider'
import { CardFace, CardNote, useCardTextVariant } from './CardFace'
import { exerciseTexts } from './exerciseTexts'
import { PlaybackButtons } from './PlaybackButtons'
import { Romanization } from './Romanization'

/** A sentence that the learner says aloud. Words are highlighted as soon as they are recognised. */
export function ExerciseCard({ exercise }: { exercise: VocabExercise }) {
  const { sentence, translation, romanization, prompt, blanks } = exerciseTexts(exercise)
  const cardTextVariant = useCardTextVariant()
  const isLow = useIsLowWindow()
  const { phase, spokenTokens, livekit } = useExerciseState(exercise)
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const onWordPress = useWordInfoPress(language, voice)

  const isGraded = phase.type === ExercisePhaseType.SHOWING_RESULT
  // The note is empty here because the translation appears only together with the sentence, after
  // grading.
  if (prompt && !isGraded) {
    return (
      <CardFace note={null}>
        <AppText variant={cardTextVariant(prompt)} style={[textStyles.primary, styles.text]}>
          {prompt}
        </AppText>
        <View style={[styles.playback, isLow && styles.lowPlayback]} />
      </CardFace>
    )
  }

  // The answers are needed before grading too: they take part in the choice of the text size
  // below, so the text keeps its size when they are revealed.
  const answers = blanks ? answersById(blanks) : {}
  const isCorrect = isGraded && phase.result === ExerciseResultType.CORRECT
  const resultColor = isCorrect ? 'highlight' : 'base'
  // Until grading, `highlightedTokens` decides which words are coloured. After it, `forceAll` sets
  // one colour for the whole sentence: the highlight for a correct answer, the base colour for any
  // other result. Words can be pressed only after grading.
  const wordProps = {
    language,
    baseColor: colors.content.primary,
    highlightColor: primitive.brand.blue,
    highlightedTokens: spokenTokens,
    forceAll: isGraded ? resultColor : undefined,
    onWordPress: isGraded ? onWordPress : undefined,
  } as const
  return (
    <CardFace note={<CardNote>{translation}</CardNote>}>
      {blanks ? (
        <FillBlanksRow
          {...blanks}
          {...wordProps}
          variant={smallestVariant([
            cardTextVariant(sentence),
            ...Object.values(answers).map((answer) => cardTextVariant(answer, BLANK_PADDING)),
          ])}
          revealed={isGraded ? answers : {}}
        />
      ) : (
        <SegmentedText text={sentence} variant={cardTextVariant(sentence)} style={styles.text} {...wordProps} />
      )}
      {(isGraded || exercise.type === 'repeat') && <Romanization>{romanization}</Romanization>}
      <View style={[styles.playback, isLow && styles.lowPlayback]}>
        {isGraded && livekit && <PlaybackButtons text={sentence} getAnswer={livekit.getUserAudioBase64} />}
      </View>
    </CardFace>
  )
}

/**
 * Maps the id of each blank to its answer. Plain strings are fixed text and are left out: `['I ',
 * { id: 'a', answer: 'eat' }]` becomes `{ a: 'eat' }`. If an id occurs twice, the last answer
 * wins.
 */
function answersById({ segments }: FillBlanksPrompt): Record<string, string> {
  return Object.fromEntries(segments.flatMap((part) => (typeof part === 'string' ? [] : [[part.id, part.answer]])))
}

/**
 * Gives the sentence and its answers one common size, that of the text with the least room. For
 * font sizes 32, 24 and 28 it returns the second variant, and a tie keeps the earlier one. The
 * list must not be empty, because `reduce` has no initial value; the caller always includes the
 * sentence.
 */
const smallestVariant = (variants: TextVariant[]) =>
  variants.reduce((smallest, variant) =>
    typeScale[variant].fontSize < typeScale[smallest].fontSize ? variant : smallest,
  )

/**
 * `livekit` is optional because an exercise that hasn't started has no voice room to offer. The
 * playback buttons are left out without it.
 */
type ExerciseState = Pick<VocabExerciseContext, 'phase' | 'spokenTokens'> &
  Partial<Pick<VocabExerciseContext, 'livekit'>>
const NOT_STARTED: ExerciseState = { phase: { type: ExercisePhaseType.INITIALIZING }, spokenTokens: [] }

/**
 * Returns the phase and the recognised words of `exercise`. When the next exercise starts, it keeps returning the
 * last state, because the card is still visible while it leaves.
 */
function useExerciseState(exercise: VocabExercise): ExerciseState {
  // Compares by identity, so `exercise` must be the same object that the session runs, not an
  // equal copy. Null means that another exercise, or none, is running.
  const current = usePracticeSessionStore((session) =>
    session.exerciseContext?.exercise === exercise ? session.exerciseContext : null,
  )
  const [last, setLast] = useState(current)
  // Setting state during render makes React repeat the render at once. The comparison with `last`
  // ends this after one repetition, and the null check keeps the old state when the session moves
  // on.
  if (current && current !== last) setLast(current)
  // The last fallback is for a card that has not been the running exercise yet, such as one behind
  // the front card.
  return current ?? last ?? NOT_STARTED
}

const styles = StyleSheet.create({
  text: { maxWidth: '100%', textAlign: 'center' },
  // Always reserves space for the buttons, so that the text doesn't move when they appear.
  playback: { minHeight: spacing[40], marginTop: spacing[16], justifyContent: 'center' },
  lowPlayback: { marginTop: 0 },
})
