import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import { GENERATION_TIMEOUT_MS } from '../fetchInTime'
import {
  type InsertVocabItem,
  UserVocabResponseSchema,
  VocabExerciseResponseSchema,
  type VocabItem,
  VocabMetadataResponseSchema,
  WeeklyVocabUsageSchema,
} from '../records/vocabulary'
import { dataOf, safeGet, safePost } from './client'

/** Returns details of a word. If `contextSentence` is set, they describe the word as used in that sentence. */
export function fetchVocabMetadata(word: { text: string; language: string; contextSentence?: string }) {
  return dataOf(safePost('/vocab/metadata', VocabMetadataResponseSchema, word))
}

export function getUserVocab(language: string) {
  return dataOf(safeGet('/vocab/list', UserVocabResponseSchema, { language }))
}

export function generateVocabPractice(vocabItems: VocabItem[]) {
  return dataOf(
    safePost(
      '/vocab/practice/generate',
      VocabExerciseResponseSchema,
      { vocabItems },
      { timeoutMs: GENERATION_TIMEOUT_MS },
    ),
  )
}

export function addUserVocabWithSelect(rows: (InsertVocabItem & { user_id: string; language: string })[]) {
  return answerOf(supabase.from('user_vocab').insert(rows).select(), UserVocabResponseSchema)
}

export async function updateUserVocab(ids: number[], changes: Partial<VocabItem>) {
  await answerOf(supabase.from('user_vocab').update(changes).in('id', ids))
}

export async function removeUserVocab(ids: number[]) {
  await answerOf(supabase.from('user_vocab').delete().in('id', ids))
}

/** Returns how many words were saved up to each week. The last row is the current week. */
export function getCumulativeWeeklyVocabUsage(p_user_id: string, p_language: string) {
  return answerOf(
    supabase.rpc('get_cumulative_weekly_vocab_usage', { p_user_id, p_language }),
    z.array(WeeklyVocabUsageSchema),
  )
}
