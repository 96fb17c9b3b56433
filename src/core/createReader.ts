import type { StoreApi } from 'zustand'
import { getLearnerId, isSignedIn } from './account/useAuth'
import { captureError } from './report'
import { tryAgainLater } from './waiting'

/** What a store holds of the server's. Until `isKnown`, its values are no answer: "not yet" must not look like "none". */
export type Held = { isKnown: boolean }

type Reading<State, Question extends unknown[], Answer> = {
  ask: (...question: Question) => Promise<Answer>
  hold: (answer: Answer) => Partial<State>
  reportFailure?: typeof captureError
  /** The context of that report. */
  failure: string
}

/**
 * Fills a store with what the server holds: what could not be read is asked for again until it is known.
 * (The query library does the same for single screens. It comes with them, too late for what the first one shows.)
 */
export function createReader<State extends Held, Question extends unknown[], Answer>(
  store: StoreApi<State>,
  { ask, hold, reportFailure = captureError, failure }: Reading<State, Question, Answer>,
) {
  let newest = 0
  let failures = 0
  let stopTrying = () => {}
  let changes: Promise<unknown> | undefined

  /** An answer asked for before a change was through may not know of it. */
  async function askAfterChanges(question: Question) {
    for (;;) {
      const before = changes
      await before
      const answer = await ask(...question)
      if (changes === before) return answer
    }
  }

  /** The answer, or nothing when there was none this time. Only the newest question of who is signed in fills the store. */
  async function read(...question: Question): Promise<Answer | undefined> {
    stopTrying()
    const thisRead = ++newest
    const learner = getLearnerId()
    const isOver = () => thisRead !== newest || !isSignedIn(learner)
    try {
      const answer = await askAfterChanges(question)
      if (!isOver()) {
        failures = 0
        store.setState({ ...hold(answer), isKnown: true } as Partial<State>)
      }
      return answer
    } catch (error) {
      reportFailure(failure, error)
      if (!isOver()) stopTrying = tryAgainLater(++failures, () => void read(...question))
    }
  }

  /** Every request that changes what is read here goes through this. */
  function change<Result>(request: Promise<Result>) {
    changes = Promise.allSettled([changes, request])
    return request
  }

  function reset() {
    newest++
    failures = 0
    stopTrying()
    store.setState(store.getInitialState(), true)
  }

  return { read, change, reset }
}
