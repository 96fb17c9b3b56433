import { createListeners } from '@/core/listeners'

/** The summary covers the home from this moment on: it may tidy up its stage unseen. */
export const { subscribe: subscribeObjectiveSummarySheetSettled, notify: notifyObjectiveSummarySheetSettled } =
  createListeners('[objective summary] Listener failed')
