/** Does the work once no other tab is at work here. The browser lets the next one in also when a tab is closed. */
export function inOneTab<Result>(work: () => Promise<Result>): Promise<Result> {
  // Browsers keep this from addresses without encryption.
  return navigator.locks ? navigator.locks.request('practices', work) : work()
}
