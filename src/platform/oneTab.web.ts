/** Waits until no other tab is running work with the same `name`, then runs `work`. Closing a tab also ends its turn. */
export function inOneTab<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  // Browsers provide locks only to pages with an encrypted connection.
  return navigator.locks ? navigator.locks.request(name, work) : work()
}
