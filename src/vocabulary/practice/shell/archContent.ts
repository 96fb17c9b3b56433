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
  /** False until the tutor has joined the voice room, and while the connection is lost. */
  isTutorReady: boolean
}

export function archContent(
  { phase, isSpeakExercise, language, isGivingUpOffered, isTutorReady }: ArchState,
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
      return { kind: 'text', text: t(isTutorReady ? 'new.practice.brimoSpeaking' : 'speak.connection.connecting') }
  }
}

export const archContentKey = (content: ArchContent) =>
  content.kind === 'text' ? `text:${content.text}` : content.kind
