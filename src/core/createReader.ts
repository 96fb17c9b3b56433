import type { StoreApi } from 'zustand'
import { captureError } from './report'
import { tryAgainLater } from './waiting'

/** What a store holds of the server's. Until `isKnown`, its values are no answer: "not yet" must not look like "none". */
export type Held = { isKnown: boolean }

type Reading<State, Question extends unknown[], Answer> = {
  ask: (...question: Question) => Promise<Answer>
  hold: (answer: Answer) => Partial<State>
  /** What stands in for an answer that could not be had. */
  meanwhile?: (...question: Question) => Partial<State>
  /** The context of the report. */
  failure: string
  reportFailure?: typeof captureError
}

/**
 * Fills a store with what the server holds: what could not be read is asked for again until it is known.
 * (The query library does the same for single screens. It comes with them, too late for what the first one shows.)
 */
export function createReader<State extends Held, Question extends unknown[], Answer>(
  store: Pick<StoreApi<State>, 'setState' | 'getInitialState'>,
  { ask, hold, meanwhile, failure, reportFailure = captureError }: Reading<State, Question, Answer>,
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

  /** The answer, or nothing when there was none this time. Only that to the newest question fills the store. */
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
      if (failures === 0) reportFailure(failure, error) // an outage is one failure
      if (thisRead !== newest) return
      if (meanwhile) store.setState({ ...meanwhile(...question), isKnown: false } as Partial<State>)
      stopTrying = tryAgainLater(++failures, () => void read(...question))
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
    changes = undefined // the next learner doesn't wait for those of the last one
    stopTrying()
    store.setState(store.getInitialState(), true)
  }

  return { read, change, reset }
}
