import type { TranscriptEntry } from '../../conversations.ts'
import { scriptLanguage } from './languages.ts'
import * as calibration from './lines/calibration.ts'
import * as freeChat from './lines/freeChat.ts'
import * as onboarding from './lines/onboarding.ts'
import { NOT_HEARD, SMALL_TALK } from './lines/smallTalk.ts'
import { SCENES } from './scenes.ts'
import type { Line, Phrase, ScriptLanguage } from './script.ts'

const LINES: Line[] = [
  ...SCENES.flatMap(({ lines }) => lines),
  ...SMALL_TALK,
  ...Object.values(freeChat),
  ...Object.values(calibration),
  ...Object.values(onboarding),
]

type ScriptedLine = {
  text: string
  translation: string
  /** For lines of the tutor: what the learner could answer. */
  reply?: string
}

/** Returns all scripted lines of tutor and learner in a language, with English translations. */
export function scriptedLines(languageName: string): ScriptedLine[] {
  const language = scriptLanguage(languageName)
  const toScriptedLine = (phrase: Phrase) => ({ text: phrase[language], translation: phrase.en })
  const lines = LINES.flatMap(({ tutor, learner }) => [
    { ...toScriptedLine(tutor), reply: learner[language] },
    toScriptedLine(learner),
  ])
  return [toScriptedLine(NOT_HEARD), ...lines]
}

/** Returns the scripted answer to the tutor's last line in the transcript. */
export function findAnswerTo(transcript: TranscriptEntry[], language: ScriptLanguage): Phrase {
  const asked = transcript.findLast(({ role }) => role === 'assistant')?.transcript
  return (LINES.find(({ tutor }) => tutor[language] === asked) ?? freeChat.GREETING).learner
}

/** Explains a line of the tutor in Markdown: its meaning and a possible answer. */
export function explainLine(text: string, language: ScriptLanguage) {
  const line = LINES.find(({ tutor }) => tutor[language] === text.trim())
  if (!line) return `Brimo said: **${text}**\n\nTake your time, and answer in your own words.`
  return [
    `**${text}**`,
    `This means: “${line.tutor.en}”`,
    `You could answer: **${line.learner[language]}** (“${line.learner.en}”)`,
  ].join('\n\n')
}
