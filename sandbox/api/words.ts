import { Hono } from 'hono'
import { z } from 'zod'
import { translateWord } from '../course/glossary/translateWord.ts'
import { fillCourseText } from '../course/inSpanish.ts'
import { lookUp } from '../course/lookUp.ts'
import { romanize } from '../course/romanize.ts'
import { translate } from '../course/translate.ts'
import { withoutArticle } from '../course/words.ts'
import type { Sql } from '../database/database.ts'
import { readBody } from '../httpErrors.ts'
import { type LearnerRequest, readNativeLanguage } from './learner.ts'

export const words = new Hono<LearnerRequest>()

words.get('/vocab/list', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, text, type, translation, romanization, tags, mastered, usage_context, usage_context_translation
    from user_vocab where language = ${language} order by id desc`,
  )
  return context.json(rows)
})

const MetadataRequest = z.object({ text: z.string(), language: z.string(), contextSentence: z.string().optional() })

words.post('/vocab/metadata', async (context) => {
  const { text, language, contextSentence } = await readBody(context, MetadataRequest)
  const nativeLanguage = await context.var.asCaller(readNativeLanguage)
  const word = lookUp(text, language, nativeLanguage)
  const meaning = contextSentence && translateWord(text, contextSentence, language, nativeLanguage)
  const sentence = contextSentence ?? word.usage_context
  return context.json({
    text,
    translation: meaning || word.translation,
    romanization: romanize(text, language),
    tags: word.tags,
    contextSentence: sentence,
    contextTranslation: sentence && translate(sentence, language, nativeLanguage),
  })
})

const VocabItem = z.looseObject({
  text: z.string(),
  translation: z.string().nullable(),
  usage_context: z.string().nullish(),
  usage_context_translation: z.string().nullish(),
})
const PracticeRequest = z.object({ vocabItems: z.array(VocabItem) })

words.post('/vocab/practice/generate', async (context) => {
  const { vocabItems } = await readBody(context, PracticeRequest)
  const [language, nativeLanguage] = await context.var.asCaller(async (sql) => [
    await readActiveLanguage(sql),
    await readNativeLanguage(sql),
  ])
  const exercises = vocabItems.map((vocab, index) => {
    const { type, data } = exerciseFor(vocab, index, nativeLanguage)
    return { type, data: { ...data, romanization: romanize(data.sentence, language) }, vocab }
  })
  return context.json(exercises)
})

/**
 * Alternates between the three types. Words without a translation always get `repeat`. Words without an example
 * sentence get `repeat` instead of `fill_in`.
 */
function exerciseFor(vocab: z.infer<typeof VocabItem>, index: number, nativeLanguage: string) {
  const sentence = vocab.usage_context ?? vocab.text
  const translation = vocab.usage_context ? vocab.usage_context_translation : vocab.translation
  if (!translation) return { type: 'repeat', data: { sentence } }
  if (index % 3 === 2) {
    const prompt = fillCourseText(nativeLanguage, 'How would you say “{text}”?', translation)
    return { type: 'speak', data: { prompt, sentence, translation } }
  }
  const marked = vocab.usage_context && markWord(vocab.usage_context, vocab.text)
  if (index % 3 === 1 && marked) {
    return { type: 'fill_in', data: { sentence: marked, translation } }
  }
  return { type: 'repeat', data: { sentence, translation } }
}

/**
 * Puts `**` around the word in the sentence, with any ending. Returns null if the word is missing or is the whole
 * sentence.
 */
function markWord(sentence: string, text: string) {
  const stem = withoutArticle(text).replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const found = new RegExp(`${stem}\\p{L}*`, 'iu').exec(sentence)?.[0]
  return found && found !== sentence ? sentence.replace(found, `**${found}**`) : null
}

async function readActiveLanguage(sql: Sql) {
  const [active] = await sql<{ language: string }>`select language from user_languages where is_active`
  return active?.language ?? ''
}
