/**
 * Responses with the plan can arrive in the wrong order, so each request has a number. A response is outdated if a later
 * request has already been answered.
 */
let newestRequestNumber = 0
let newestAnsweredNumber = 0
/**
 * The language for which a new plan has just been requested. Until the server has started it, responses still
 * describe the old plan, or say that there is none.
 */
let languageAwaitingNewPlan: string | undefined

/** Must be called when a request for the plan is sent. Returns functions for its response. */
export function trackPlanRequest(language: string) {
  const requestNumber = ++newestRequestNumber
  return {
    isOutdated: () => requestNumber < newestAnsweredNumber || language === languageAwaitingNewPlan,
    markAsAnswered() {
      newestAnsweredNumber = requestNumber
    },
  }
}

export function ignorePendingResponses() {
  newestAnsweredNumber = ++newestRequestNumber
  languageAwaitingNewPlan = undefined
}

/** Waits for `request`, which makes the server start a new plan. Ignores responses that still describe the old plan. */
export async function requestNewPlan(language: string, request: Promise<unknown>) {
  languageAwaitingNewPlan = language
  try {
    await request
  } finally {
    // Do nothing if a plan for another language has been requested since.
    if (languageAwaitingNewPlan === language) ignorePendingResponses()
  }
}
