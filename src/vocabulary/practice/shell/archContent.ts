import type { Translate } from '@/core/texts/useLocalization'
import { type ExercisePhase, ExercisePhaseType, ExerciseResultType } from '../exercise'

/** What the footer of the Vocab Coach shows. */
export type ArchContent =
  { kind: 'empty' | 'dontKnow' | 'continue' | 'actions' | 'classify' } | { kind: 'text'; text: string }

type ArchState = {
  /** Undefined before the first exercise. */
  phase: ExercisePhase | undefined
  /** True if the learner answers in their own words. */
  isSpeakExercise: boolean
  language: string | undefined
  /** True if the phase has lasted long enough to offer "Don't know". */
  isGivingUpOffered: boolean
  /** True if the tutor has spoken in this practice and the voice room is still connected. */
  isTutorConnected: boolean
}

export function archContent(
  { phase, isSpeakExercise, language, isGivingUpOffered, isTutorConnected }: ArchState,
  t: Translate,
): ArchContent {
  switch (phase?.type) {
    case ExercisePhaseType.PROMPT_PLAYING:
      return { kind: 'text', text: t('new.practice.brimoSpeaking') }
    case ExercisePhaseType.USER_RESPONDING:
      if (isGivingUpOffered) return { kind: 'dontKnow' }
      if (!isSpeakExercise) return { kind: 'text', text: t('new.conversation.listening') }
      return { kind: 'text', text: language ? `Respond in ${language}` : 'Respond' }
    case ExercisePhaseType.SHOWING_RESULT:
      if (isSpeakExercise) return { kind: 'classify' }
      return { kind: phase.result === ExerciseResultType.CORRECT ? 'continue' : 'actions' }
    default:
      return { kind: 'text', text: t(isTutorConnected ? 'new.practice.brimoSpeaking' : 'speak.connection.connecting') }
  }
}

export const archContentKey = (content: ArchContent) =>
  content.kind === 'text' ? `text:${content.text}` : content.kind
