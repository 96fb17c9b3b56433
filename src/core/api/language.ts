import type { Voice } from '../constants'
import {
  RomanizationResponseSchema,
  SegmentsBatchResponseSchema,
  SegmentsResponseSchema,
  TranslationResponseSchema,
  TTSResponseSchema,
} from '../records/user'
import { dataOf, safePost } from './client'

/** `language` is the language in which the text is written. */
type TextRequest = { text: string; language: string; nativeLanguage: string }

export async function fetchTTS({ nativeLanguage, ...request }: TextRequest & { voice: Voice }) {
  const body = { ...request, native_language: nativeLanguage }
  const { audio } = await dataOf(safePost('/tts', TTSResponseSchema, body))
  return audio
}

export async function fetchTranslation({ nativeLanguage, ...request }: TextRequest) {
  const body = { ...request, native_language: nativeLanguage }
  const { translation } = await dataOf(safePost('/translate', TranslationResponseSchema, body))
  return translation
}

export async function fetchRomanization({ nativeLanguage, ...request }: TextRequest) {
  const body = { ...request, native_language: nativeLanguage }
  const { romanization } = await dataOf(safePost('/romanize', RomanizationResponseSchema, body))
  return romanization
}

/** Returns groups of tokens: words, spaces and punctuation. All tokens joined together give the text. */
export async function fetchSegments(text: string, language: string) {
  const { tokens } = await dataOf(safePost('/segment', SegmentsResponseSchema, { text, language }))
  return tokens
}

/** Returns the segments of each text, in the same order. */
export async function fetchSegmentsBatch(texts: string[], language: string) {
  const { results } = await dataOf(safePost('/segment/batch', SegmentsBatchResponseSchema, { texts, language }))
  return results
}
