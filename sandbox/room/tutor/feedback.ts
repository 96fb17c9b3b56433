/*
 * Builds the feedback entry for a learner's answer from its turn number and opening words alone,
 * without judging the language.
 */
import type { TranscriptEntry } from '../../conversationTypes.ts'
import { fillCourseText } from '../../course/inSpanish.ts'
import { OPENER, withOpener } from '../scripts/lines/opener.ts'
import type { ScriptLanguage } from '../scripts/script.ts'

type Languages = { language: ScriptLanguage; nativeLanguage: string }

/** Suggests a more natural sentence for every other answer. The sandbox cannot detect mistakes. */
export function feedbackOn(
  said: string,
  turn: number,
  { language, nativeLanguage }: Languages,
): TranscriptEntry['feedback'] {
  const opener = OPENER[language]
  // Turns 1, 3 and 5 get a suggestion, unless the answer already starts with the opener, which
  // would then be doubled.
  if (turn % 2 === 0 || said.startsWith(opener)) {
    return { show_correction: false, improved_response: null, explanation: null }
  }
  return {
    show_correction: true,
    improved_response: withOpener(opener, said),
    explanation: fillCourseText(nativeLanguage, '“{text}” gives you a moment to think, and sounds natural.', opener),
  }
}
