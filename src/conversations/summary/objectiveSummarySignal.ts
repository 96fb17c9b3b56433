/** The summary covers the home from this moment on: it may tidy up its stage unseen. */
const listeners = new Set<() => void>()

export function subscribeObjectiveSummarySheetSettled(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export function notifyObjectiveSummarySheetSettled() {
  for (const listener of [...listeners]) listener()
}
