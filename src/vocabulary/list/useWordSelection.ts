import { useState } from 'react'
import type { VocabItem } from '@/core/records/vocabulary'
import { SMART_PRACTICE_POOL_SIZE } from '@/core/stores/useUserVocabStore'

/** The state of the selection mode. `ids` has the selected words of the list, or is null outside selection mode. */
export function useWordSelection(words: VocabItem[]) {
  const [selectedIds, setSelectedIds] = useState<number[] | null>(null)
  /** Drops words that are no longer in the list, for example because another device has deleted them. */
  const keepListed = (ids: number[]) => ids.filter((selected) => words.some(({ id }) => id === selected))
  const ids = selectedIds && keepListed(selectedIds)
  return {
    ids,
    isFull: ids?.length === SMART_PRACTICE_POOL_SIZE,
    begin: (...first: number[]) => setSelectedIds(first),
    end: () => setSelectedIds(null),
    toggle: (id: number) =>
      setSelectedIds((current) => {
        if (!current) return current
        if (current.includes(id)) return current.filter((other) => other !== id)
        const listed = keepListed(current)
        return listed.length < SMART_PRACTICE_POOL_SIZE ? [...listed, id] : listed
      }),
  }
}
