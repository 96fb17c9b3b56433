import type { TranscriptEntry } from '../../conversations.ts'
import type { ScriptLanguage } from '../scripts/script.ts'

const OPENERS: Record<ScriptLanguage, string> = {
  en: 'Well',
  es: 'Bueno',
  fr: 'Eh bien',
  de: 'Also',
  it: 'Allora',
  pt: 'Bem',
  ko: '음',
}

/** Suggests a more natural sentence for every other answer. The sandbox cannot detect mistakes. */
export function feedbackOn(said: string, turn: number, language: ScriptLanguage): TranscriptEntry['feedback'] {
  const opener = OPENERS[language]
  if (turn % 2 === 0 || said.startsWith(opener)) {
    return { show_correction: false, improved_response: null, explanation: null }
  }
  return {
    show_correction: true,
    improved_response: `${opener}, ${said.charAt(0).toLowerCase()}${said.slice(1)}`,
    explanation: `“${opener}” gives you a moment to think, and sounds natural.`,
  }
}
