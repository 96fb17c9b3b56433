import type { VocabItem } from '../records/vocabulary'
import { getVocabKey } from '../words'
import { getUserActiveLanguage } from './useUserLanguagesStore'

/** Two words with the same key count as the same word. */
export const getWordKey = ({ text }: { text: string }) => getVocabKey(text, getUserActiveLanguage()?.language ?? '')

/** Returns the items that are not in `saved`. Of several items with the same word, returns only the first one. */
export function findNewWords<Item extends { text: string }>(items: Item[], saved: VocabItem[]) {
  const knownKeys = new Set(saved.map(getWordKey))
  return items.filter((item) => {
    const key = getWordKey(item)
    const isNew = !knownKeys.has(key)
    knownKeys.add(key)
    return isNew
  })
}

/** Returns the rows for which there is an older row with the same word. `rows` must be sorted from newest to oldest. */
export function findDuplicates(rows: VocabItem[]) {
  const oldestIndexByKey = new Map(rows.map((row, index) => [getWordKey(row), index]))
  return rows.filter((row, index) => oldestIndexByKey.get(getWordKey(row)) !== index)
}
