import { getVocabKey } from '../words'
import { getUserActiveLanguage } from './useUserLanguagesStore'

/** Two words with the same key count as the same word. */
export const getWordKey = ({ text }: { text: string }) => getVocabKey(text, getUserActiveLanguage()?.language ?? '')

/** Returns each word once. Of several items with the same word, returns the first one. */
export function withoutRepeats<Item extends { text: string }>(items: Item[]) {
  const itemByKey = new Map<string, Item>()
  for (const item of items) {
    const key = getWordKey(item)
    if (!itemByKey.has(key)) itemByKey.set(key, item)
  }
  return [...itemByKey.values()]
}
