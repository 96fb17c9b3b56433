import { createListeners } from '@/core/listeners'

/** Tells subscribers that the summary covers the home, which can then reset its stage. */
export const { subscribe: subscribeObjectiveSummarySheetSettled, notify: notifyObjectiveSummarySheetSettled } =
  createListeners('[objective summary] Listener failed')
