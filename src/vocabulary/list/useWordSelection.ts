import { useState } from 'react'
import { SMART_PRACTICE_POOL_SIZE } from '@/core/stores/useUserVocabStore'

/** The state of the selection mode. `ids` has the selected words, or is null outside selection mode. */
export function useWordSelection() {
  const [ids, setIds] = useState<number[] | null>(null)
  return {
    ids,
    isFull: ids?.length === SMART_PRACTICE_POOL_SIZE,
    begin: (...first: number[]) => setIds(first),
    end: () => setIds(null),
    toggle: (id: number) =>
      setIds((current) => {
        if (!current) return current
        if (current.includes(id)) return current.filter((other) => other !== id)
        return current.length < SMART_PRACTICE_POOL_SIZE ? [...current, id] : current
      }),
  }
}
