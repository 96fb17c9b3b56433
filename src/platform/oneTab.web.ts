/** Waits until no other tab is running such `work`, then runs it. Closing a tab also ends its turn. */
export function inOneTab<Result>(work: () => Promise<Result>): Promise<Result> {
  // Browsers provide locks only to pages with an encrypted connection.
  return navigator.locks ? navigator.locks.request('practices', work) : work()
}
