/*
 * Passes texts from the app to the course's language functions and the speech synthesis, and wraps
 * what they return in JSON. The handlers keep no state and don't use the database: the languages
 * come from the body, not from the learner's settings.
 */
import { Hono } from 'hono'
import { z } from 'zod'
import { romanize } from '../course/romanize.ts'
import { segment } from '../course/sentences.ts'
import { translate } from '../course/translate.ts'
import { fail, readBody } from '../httpErrors.ts'
import { synthesiseWav } from '../room/synthesiseWav.ts'
import type { LearnerRequest } from './learner.ts'

/** Endpoints for speech, translation, romanization and word boundaries. */
export const language = new Hono<LearnerRequest>()

const Text = z.object({ text: z.string(), language: z.string() })
const Explained = Text.extend({ native_language: z.string() })

language.post('/tts', async (context) => {
  const { text, language, voice } = await readBody(context, Explained.extend({ voice: z.string() }))
  // JSON can't hold bytes, so the complete WAV file is sent as one base64 string.
  return context.json({ audio: (await synthesiseWav(text, language, voice)).toString('base64') })
})

language.post('/translate', async (context) => {
  const { text, language, native_language } = await readBody(context, Explained)
  const translation = translate(text, language, native_language)
  // Compares with null, so that an empty translation would still count as one.
  return translation === null ? fail(404, 'There is no translation') : context.json({ translation })
})

language.post('/romanize', async (context) => {
  const { text, language } = await readBody(context, Explained)
  // A text without a romanization comes back unchanged, so the app always gets a string here.
  return context.json({ romanization: romanize(text, language) ?? text })
})

language.post('/segment', async (context) => {
  const { text, language } = await readBody(context, Text)
  return context.json({ tokens: segment(text, language) })
})

language.post('/segment/batch', async (context) => {
  const { texts, language } = await readBody(context, z.object({ texts: z.array(z.string()), language: z.string() }))
  // Keeps the order: `results[1]` holds the tokens of `texts[1]`.
  return context.json({ results: texts.map((text) => segment(text, language)) })
})
