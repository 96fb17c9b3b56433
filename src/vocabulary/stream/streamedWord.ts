import { z } from 'zod'
import { type InsertVocabItem, OfferedVocabItemSchema } from '@/core/records/vocabulary'
import { captureWarning } from '@/core/report'
import { getWordKey } from '@/core/stores/useUserVocabStore'

const StreamedWordSchema = z.object({ vocab: OfferedVocabItemSchema, _tempId: z.string() })

/** A word that the server has generated. `_tempId` identifies it until it is saved. */
export type StreamedWord = z.infer<typeof StreamedWordSchema>

/** Returns undefined for invalid data. */
export function readStreamedWord(data: unknown) {
  const { data: word, error } = StreamedWordSchema.safeParse(data)
  if (error) captureWarning('[vocab] Skipped a word without a text', error)
  return word
}

/** Returns whether the list already has this word, perhaps with other punctuation or capital letters. */
export function hasWord(list: { vocab?: InsertVocabItem }[], { vocab }: StreamedWord) {
  return list.some((item) => item.vocab && getWordKey(item.vocab) === getWordKey(vocab))
}
