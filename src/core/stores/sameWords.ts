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

/**
 * Returns the rows for which there is an older row with the same word. `isCopy` is true if nothing is lost without the
 * newer row. `rows` must be sorted from newest to oldest.
 */
export function findDuplicates(rows: VocabItem[]) {
  const oldestRowByKey = new Map(rows.map((row) => [getWordKey(row), row]))
  return rows.flatMap((row) => {
    const oldestRow = oldestRowByKey.get(getWordKey(row))
    if (!oldestRow || oldestRow === row) return []
    const isCopy = detailsOf(row) === detailsOf(oldestRow) && (oldestRow.mastered || !row.mastered)
    return { id: row.id, isCopy }
  })
}

const detailsOf = ({ id, mastered, ...details }: VocabItem) => JSON.stringify(details)
