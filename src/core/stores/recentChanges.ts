import { getLearnerId, isSignedIn } from '../account/useAuth'
import type { VocabItem } from '../records/vocabulary'

/** How long the server's list may lack a change that the server has confirmed. */
const LIST_DELAY_MS = 10_000

/** Remembers the rows that this device has just changed, added or deleted. */
export function createRecentChanges() {
  /** By row id. `confirmedAt` is when the server confirmed the last change, in ms since 1970. */
  const changes = new Map<number, { learner: string | undefined; confirmedAt: number }>()
  function wasJustChanged({ id }: VocabItem) {
    const change = changes.get(id)
    if (!change || !isSignedIn(change.learner)) return false
    return Math.abs(Date.now() - change.confirmedAt) < LIST_DELAY_MS // negative if the clock was set back
  }
  return {
    note(ids: number[]) {
      for (const id of ids) changes.set(id, { learner: getLearnerId(), confirmedAt: Date.now() })
    },
    /** Returns the rows of the server's list, except that the rows just changed are as in `current`. */
    applyTo(list: VocabItem[], current: VocabItem[]) {
      const unchangedRows = list.filter((row) => !wasJustChanged(row))
      return [...current.filter(wasJustChanged), ...unchangedRows].sort(newestFirst)
    },
    clear: () => changes.clear(),
  }
}

/** Sorts rows like the server's list. */
export const newestFirst = (one: VocabItem, other: VocabItem) => other.id - one.id
