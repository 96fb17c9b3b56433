import type { Translate } from '@/core/texts/useLocalization'
import { type ExercisePhase, ExercisePhaseType, ExerciseResultType } from '../exercise'

/** What the footer of the coach shows: one thing at a time. */
export type ArchContent =
  { kind: 'empty' | 'dontKnow' | 'continue' | 'actions' | 'classify' } | { kind: 'text'; text: string }

type Moment = {
  /** Nothing before the first exercise. */
  phase: ExercisePhase | undefined
  /** The learner answers in their own words. */
  isSpeak: boolean
  language: string | undefined
  /** The phase goes on for a while already. */
  hasLasted: boolean
  /** The tutor has been heard in this practice. */
  hasSpoken: boolean
}

export function archContent({ phase, isSpeak, language, hasLasted, hasSpoken }: Moment, t: Translate): ArchContent {
  switch (phase?.type) {
    case ExercisePhaseType.PROMPT_PLAYING:
      return { kind: 'text', text: t('new.practice.brimoSpeaking') }
    case ExercisePhaseType.USER_RESPONDING:
      if (hasLasted) return { kind: 'dontKnow' }
      if (!isSpeak) return { kind: 'text', text: t('new.conversation.listening') }
      return { kind: 'text', text: language ? `Respond in ${language}` : 'Respond' }
    case ExercisePhaseType.SHOWING_RESULT:
      if (isSpeak) return { kind: 'classify' }
      return { kind: phase.result === ExerciseResultType.CORRECT ? 'continue' : 'actions' }
    default:
      return { kind: 'text', text: t(hasSpoken ? 'new.practice.brimoSpeaking' : 'speak.connection.connecting') }
  }
}

export const archContentKey = (content: ArchContent) =>
  content.kind === 'text' ? `text:${content.text}` : content.kind
