/*
 * Draws the sentence of the current exercise, and separately its translation. Both parts read the
 * exercise from the surrounding provider, so they have to be rendered inside it. The phase of the
 * exercise drives everything else: before the result, the spoken tokens are highlighted and the
 * word of a fill-in exercise is masked; afterwards, colours show the outcome and the playback
 * buttons appear.
 */
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useRomanizationEnabled, useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { stripMarkdownBold } from '@/core/words'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { textStyles } from '@/design/tokens'
import { ExercisePhaseType, ExerciseResultType, readExerciseData } from '@/vocabulary/practice/exercise'
import { useVocabExercise } from '@/vocabulary/practice/VocabExerciseProvider'
import { useSegments } from '@/words/useSegments'
import { classicColors } from '../controls/colors'
import { fontStyles } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { SegmentedText } from '../words/SegmentedText'
import { PlayBrimoResponse, PlayUserResponse } from './playbackButtons'

/** Width of the margins beside the sentence. */
const RESERVED_WIDTH = 76

/** A sentence that the learner repeats or completes. The missing word is hidden until the result. */
export function SentenceBody() {
  // `spokenTokens` matters only until the result. After that the highlighting is dropped, and the
  // colour of the whole sentence takes its place.
  const { exercise, phase, spokenTokens } = useVocabExercise()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const data = readExerciseData(exercise)
  // An exercise without a sentence of its own falls back to the text of the word. The `||` also
  // catches an empty string, which `??` would let through.
  const sentence = data.sentence || exercise.vocab.text
  // The segments are made from the text without the bold marks, while the component below receives
  // the sentence with them, since `markedOptions` deals with the marked part.
  const segments = useSegments(stripMarkdownBold(sentence), language)
  const sentenceStyle = useLongWordStyle(sentence, fontStyles.exerciseTarget, RESERVED_WIDTH)
  // The romanization has a further condition below: in a fill-in exercise it waits for the result,
  // because it could give away the hidden word.
  const showsRomanization = useRomanizationEnabled(language)
  const isFillIn = exercise.type === 'fill_in'
  const isOver = phase.type === ExercisePhaseType.SHOWING_RESULT
  // The check of `isOver` comes first because only a phase that shows a result is known to carry
  // `result`.
  const isCorrect = isOver && phase.result === ExerciseResultType.CORRECT
  // Undefined means that there is no result yet. The romanization relies on this as well: it has
  // the secondary style only as long as no result colour is set.
  const resultColor = isOver ? (isCorrect ? 'green' : 'grey') : undefined
  const revealedColor = isCorrect ? applyAlphaToColor(classicColors.green, 0.2) : classicColors['light-grey']
  // While the word is hidden no colour is needed. Once revealed, it gets a background of pale
  // green for a correct answer and light grey for any other result. Exercises that are not fill-in
  // get no mask at all.
  const missingWordMask = isOver ? { hidden: false, color: revealedColor } : { hidden: true }
  return (
    <View style={styles.body}>
      <SegmentedText
        color={resultColor}
        segments={segments}
        language={language}
        voice={voice}
        highlightedTokens={isOver ? undefined : spokenTokens}
        markedOptions={{ isBold: isOver, isMasked: isFillIn ? missingWordMask : undefined }}
        style={[sentenceStyle, styles.centered]}
      >
        {sentence}
      </SegmentedText>
      {showsRomanization && data.romanization && (isOver || !isFillIn) && (
        <StyledText color={resultColor} style={[styles.centered, !resultColor && textStyles.secondary]}>
          {stripMarkdownBold(data.romanization)}
        </StyledText>
      )}
      {isOver && (
        <View style={styles.playback}>
          <PlayBrimoResponse text={stripMarkdownBold(sentence)} />
          <PlayUserResponse />
        </View>
      )}
    </View>
  )
}

/** The translation of the sentence. */
export function SentenceHint() {
  // The translation of the sentence wins. If it is empty once the bold marks are removed, the
  // translation of the word is shown instead.
  const { exercise } = useVocabExercise()
  return (
    <StyledText style={[styles.centered, textStyles.secondary]}>
      {stripMarkdownBold(readExerciseData(exercise).translation) || exercise.vocab.translation}
    </StyledText>
  )
}

const styles = StyleSheet.create({
  body: { gap: 16 },
  centered: { textAlign: 'center' },
  playback: { flexDirection: 'row', justifyContent: 'center', gap: 32 },
})
