import type { TranscriptEntry } from '../../conversationTypes.ts'
import { fillCourseText, translateCourseTo } from '../../course/inSpanish.ts'
import { languageCode } from '../../seeds/languages.ts'
import * as calibration from './lines/calibration.ts'
import * as freeChat from './lines/freeChat.ts'
import * as onboarding from './lines/onboarding.ts'
import { OPENER, withOpener } from './lines/opener.ts'
import { NOT_HEARD, SMALL_TALK } from './lines/smallTalk.ts'
import { SCENES } from './scenes.ts'
import type { Line, Phrase, ScriptLanguage } from './script.ts'

/** The lines in the language that the learner studies. */
const STUDIED_LINES: Line[] = [...SCENES.flatMap(({ lines }) => lines), ...SMALL_TALK, ...Object.values(freeChat)]
const LINES = [...STUDIED_LINES, ...Object.values(calibration), ...Object.values(onboarding)]

type ScriptedLine = {
  text: string
  translation: string
  /** For lines of the tutor: what the learner could answer. */
  reply?: string
}

/** Returns the scripted lines of tutor and learner in a language, with translations into the learner's language. */
export function scriptedLines(language: string, nativeLanguage: string): ScriptedLine[] {
  const code = languageCode(language)
  const nativeCode = languageCode(nativeLanguage)
  const toScriptedLine = (phrase: Phrase) => ({ text: phrase[code], translation: phrase[nativeCode] })
  const lines = STUDIED_LINES.flatMap(({ tutor, learner }) => [
    { ...toScriptedLine(tutor), reply: learner[code] },
    toScriptedLine(learner),
    // The tutor's feedback suggests this answer.
    {
      text: withOpener(OPENER[code], learner[code]),
      translation: withOpener(OPENER[nativeCode], learner[nativeCode]),
    },
  ])
  return [toScriptedLine(NOT_HEARD), ...lines]
}

/** Returns what the tutor has said last in the transcript. */
export function findLastReply(transcript: TranscriptEntry[], language: ScriptLanguage) {
  const entry = transcript.findLast(({ role }) => role === 'assistant')
  const reply = LINES.find(({ tutor }) => tutor[language] === entry?.transcript)
  return entry && reply && { id: entry.id, reply }
}

/** Explains a line of the tutor in the learner's language, in Markdown: its meaning and a possible answer. */
export function explainLine(text: string, language: ScriptLanguage, nativeLanguage: string) {
  const line = LINES.find(({ tutor }) => tutor[language] === text.trim())
  const fill = (template: string, filling: string) => fillCourseText(nativeLanguage, template, filling)
  if (!line) {
    const advice = translateCourseTo(nativeLanguage, 'Take your time, and answer in your own words.')
    return `${fill('Brimo said: {text}', `**${text}**`)}\n\n${advice}`
  }
  const nativeCode = languageCode(nativeLanguage)
  const answer = `**${line.learner[language]}**`
  if (nativeCode === language) return `**${text}**\n\n${fill('You could answer: {text}', answer)}`
  return [
    `**${text}**`,
    fill('This means: “{text}”', line.tutor[nativeCode]),
    fill('You could answer: {text}', `${answer} (“${line.learner[nativeCode]}”)`),
  ].join('\n\n')
}
