import { z } from 'zod'
import { OfferedVocabItemSchema } from '@/core/records/vocabulary'
import { captureWarning } from '@/core/report'

const StreamedWordSchema = z.object({ vocab: OfferedVocabItemSchema, _tempId: z.string() })

/** A word that the server has generated. `_tempId` identifies it until it is saved. */
export type StreamedWord = z.infer<typeof StreamedWordSchema>

/** Returns undefined for invalid data. */
export function readStreamedWord(data: unknown) {
  const { data: word, error } = StreamedWordSchema.safeParse(data)
  if (error) captureWarning('[vocab] Skipped a word without a text', error)
  return word
}
