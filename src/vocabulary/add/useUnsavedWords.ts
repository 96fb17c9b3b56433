import { useEffect, useRef } from 'react'
import { useStore } from 'zustand'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLatestRef } from '@/design/useLatestRef'
import type { WordDraft } from '../stream/wordDraft'

/** A word in the sheet. `vocab` is missing while the word waits for its translation. */
export type WordRow = { vocab?: InsertVocabItem }

/** Returns the words of `rows` that have not been saved yet. */
export function useUnsavedWords(rows: WordRow[], draft: WordDraft, closeSheet: () => void) {
  const savedWords = useStore(draft, (state) => state.savedWords)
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
      const allSaved = [...draft.getState().savedWords, ...words]
      const isDone = isMounted.current && latest.current.rows.every(({ vocab }) => vocab && allSaved.includes(vocab))
      if (isDone) latest.current.closeSheet()
      else draft.setState({ savedWords: allSaved })
      return isDone
    },
  }
}
