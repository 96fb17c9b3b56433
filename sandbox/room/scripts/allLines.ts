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
  /** To the tutor's lines: what a learner would answer. */
  reply?: string
}

/** All that tutor and learner may say in a language, each with its English translation. */
export function scriptedLines(languageName: string): ScriptedLine[] {
  const language = scriptLanguage(languageName)
  const said = (phrase: Phrase) => ({ text: phrase[language], translation: phrase.en })
  const lines = LINES.flatMap(({ tutor, learner }) => [{ ...said(tutor), reply: learner[language] }, said(learner)])
  return [said(NOT_HEARD), ...lines]
}

/** What a learner would answer to the tutor's last words in a transcript. */
export function findAnswerTo(transcript: TranscriptEntry[], language: ScriptLanguage): Phrase {
  const asked = transcript.findLast(({ role }) => role === 'assistant')?.transcript
  return (LINES.find(({ tutor }) => tutor[language] === asked) ?? freeChat.GREETING).learner
}

/** In simple formatting: what the tutor's words mean, and how to answer. */
export function explainLine(text: string, language: ScriptLanguage) {
  const line = LINES.find(({ tutor }) => tutor[language] === text.trim())
  if (!line) return `Brimo said: **${text}**\n\nTake your time, and answer in your own words.`
  return [
    `**${text}**`,
    `This means: “${line.tutor.en}”`,
    `You could answer: **${line.learner[language]}** (“${line.learner.en}”)`,
  ].join('\n\n')
}
