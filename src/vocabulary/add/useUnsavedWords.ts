import { useEffect, useRef, useState } from 'react'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLatestRef } from '@/design/useLatestRef'

/** A word in the sheet. `vocab` is missing while the word waits for its translation. */
export type WordRow = { vocab?: InsertVocabItem }

/** Returns the words of `rows` that have not been saved yet. */
export function useUnsavedWords(rows: WordRow[], closeSheet: () => void) {
  const [savedWords, setSavedWords] = useState<InsertVocabItem[]>([])
  const latest = useLatestRef({ rows, closeSheet })
  const isMounted = useRef(false)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])

  return {
    words: rows.flatMap(({ vocab }) => (vocab && !savedWords.includes(vocab) ? vocab : [])),
    /**
     * Call this when `words` have been saved. Closes the sheet and returns true, unless the learner has left the view
     * or has added other words while saving.
     */
    finishSaving(words: InsertVocabItem[]) {
      if (!isMounted.current) return false
      const allSaved = [...savedWords, ...words]
      const isDone = latest.current.rows.every(({ vocab }) => vocab && allSaved.includes(vocab))
      if (isDone) latest.current.closeSheet()
      else setSavedWords(allSaved)
      return isDone
    },
  }
}
