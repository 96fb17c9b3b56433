/*
 * Shows an open question and, once the exercise has a result, the two answers to compare. Until
 * then the prompt stays visible and the learner's words appear below it as they are recognized.
 * With the result the component switches to a second layout, in which each answer has its own
 * playback button above its text. The state comes from the exercise provider, so this has to be
 * rendered inside it.
 */
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { stripMarkdownBold } from '@/core/words'
import {
  ExercisePhaseType,
  ExerciseResultType,
  getExerciseConfig,
  readExerciseData,
} from '@/vocabulary/practice/exercise'
import { useVocabExercise } from '@/vocabulary/practice/VocabExerciseProvider'
import { useSegments } from '@/words/useSegments'
import { StyledText } from '../controls/StyledText'
import { SegmentedText } from '../words/SegmentedText'
import { FadeInByLetterText } from './FadeInByLetterText'
import { PlayBrimoResponse, PlayUserResponse } from './playbackButtons'

/** A question that the learner answers freely. The result shows the learner's answer and the tutor's. */
export function SpeakBody() {
  const { t, getLanguageInSentence } = useLocalization()
  const { exercise, phase, spokenTokens } = useVocabExercise()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  // If the exercise brings no sentence, the text of the word serves as the answer, for the text as
  // well as for the speech.
  const tutorAnswer = readExerciseData(exercise).sentence || exercise.vocab.text
  // Needed only for the result, but the hook has to stay above the early return: React requires
  // the same hooks in the same order on every render, and the phase changes while this is mounted.
  const tutorAnswerSegments = useSegments(stripMarkdownBold(tutorAnswer), language)
  // The tokens are joined without a separator, so any spaces have to be part of the tokens: "Hel"
  // and "lo" give "Hello". With no tokens the answer is an empty string.
  const learnerAnswer = spokenTokens.join('')
  // Returning here also tells TypeScript that the phase below is the one with a result, which
  // makes `phase.result` readable.
  if (phase.type !== ExercisePhaseType.SHOWING_RESULT) {
    return (
      <View style={styles.body}>
        <StyledText type="small" color="dark-grey" style={styles.centered}>
          {t('vocab.practice.answerIn', { language: getLanguageInSentence(language) })}
        </StyledText>
        <StyledText type="exercisePrompt" style={styles.centered}>
          {getExerciseConfig(exercise).prompt}
        </StyledText>
        <FadeInByLetterText type="bigMedium" color="primary">
          {learnerAnswer}
        </FadeInByLetterText>
      </View>
    )
  }
  // Both answers share this colour: green if the learner was right, grey for every other result.
  const color = phase.result === ExerciseResultType.CORRECT ? 'green' : 'grey'
  // If nothing was recognized, the learner's text is left out, but the button for the recording
  // stays. The tutor's answer is shown either way, with its marked part in bold.
  return (
    <View style={styles.body}>
      <PlayUserResponse />
      {learnerAnswer !== '' && (
        <StyledText type="bigMedium" color={color} style={styles.centered}>
          {learnerAnswer}
        </StyledText>
      )}
      <PlayBrimoResponse text={stripMarkdownBold(tutorAnswer)} />
      <SegmentedText
        type="bigMedium"
        color={color}
        segments={tutorAnswerSegments}
        language={language}
        voice={voice}
        markedOptions={{ isBold: true }}
        style={styles.centered}
      >
        {tutorAnswer}
      </SegmentedText>
    </View>
  )
}

const styles = StyleSheet.create({
  body: { gap: 16, alignItems: 'center' },
  centered: { textAlign: 'center' },
})
