import type { StoreApi } from 'zustand'
import { captureError } from './report'
import { tryAgainLater } from './waiting'

/** State that is read from the server. While `isKnown` is false, an empty value means "not loaded yet", not "none". */
export type Held = { isKnown: boolean }

type Reading<State, Question extends unknown[], Answer> = {
  ask: (...question: Question) => Promise<Answer>
  hold: (answer: Answer) => Partial<State>
  /** Returns the state to show if the request has failed. */
  meanwhile?: (...question: Question) => Partial<State>
  /** The text under which a failure is reported. */
  failure: string
  reportFailure?: typeof captureError
}

/**
 * Returns functions that fill a store with data from the server. `read` retries until it succeeds.
 * React Query does the same for single screens, but it is not loaded yet when the first screen needs this data.
 */
export function createReader<State extends Held, Question extends unknown[], Answer>(
  store: Pick<StoreApi<State>, 'setState' | 'getInitialState'>,
  { ask, hold, meanwhile, failure, reportFailure = captureError }: Reading<State, Question, Answer>,
) {
  let newest = 0
  let failures = 0
  let stopTrying = () => {}
  let changes: Promise<unknown> | undefined

  /**
   * Waits for pending changes before it reads. If another change starts during the request, the response may be
   * outdated, so it reads again.
   */
  async function askAfterChanges(question: Question) {
    for (;;) {
      const before = changes
      await before
      const answer = await ask(...question)
      if (changes === before) return answer
    }
  }

  /** Returns the response, or undefined if the request failed. Only the newest call fills the store. */
  async function read(...question: Question): Promise<Answer | undefined> {
    stopTrying()
    const thisRead = ++newest
    try {
      const answer = await askAfterChanges(question)
      if (thisRead === newest) {
        failures = 0
        store.setState({ ...hold(answer), isKnown: true } as Partial<State>)
      }
      return answer
    } catch (error) {
      if (failures === 0) reportFailure(failure, error) // report an outage only once
      if (thisRead !== newest) return
      if (meanwhile) store.setState({ ...meanwhile(...question), isKnown: false } as Partial<State>)
      stopTrying = tryAgainLater(++failures, () => void read(...question))
    }
  }

  /** Registers a request that changes this data, so that `read` waits for it. */
  function change<Result>(request: Promise<Result>) {
    changes = Promise.allSettled([changes, request])
    return request
  }

  function reset() {
    newest++
    failures = 0
    changes = undefined // the next learner must not wait for the changes of the previous one
    stopTrying()
    store.setState(store.getInitialState(), true)
  }

  return { read, change, reset }
}
