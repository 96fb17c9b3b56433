import { z } from 'zod'
import { OfferedVocabItemSchema } from '@/core/records/vocabulary'
import { captureWarning } from '@/core/report'

const StreamedWordSchema = z.object({ vocab: OfferedVocabItemSchema, _tempId: z.string() })

/** A word that the server has just made. Until it is saved, `_tempId` names it. */
export type StreamedWord = z.infer<typeof StreamedWordSchema>

/** Nothing for a word that can't be shown. */
export function readStreamedWord(data: unknown) {
  const { data: word, error } = StreamedWordSchema.safeParse(data)
  if (error) captureWarning('[vocab] Skipped a word without a text', error)
  return word
}
