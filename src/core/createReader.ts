import type { StoreApi } from 'zustand'
import { getLearnerId, isSignedIn } from './account/useAuth'
import { captureError } from './report'
import { createQueue, tryAgainLater } from './waiting'

/** State that is read from the server. While `isLoaded` is false, an empty value does not mean "none". */
export type ServerData = {
  isLoaded: boolean
  /** True if there is no data because the server did not send it. Stays true during automatic retries. */
  hasFailed?: boolean
}

/** Data that a screen shows, with an error and a retry while there is none. */
export type ScreenData = ServerData & { tryAgain: () => void }

type ReaderOptions<State, Params extends unknown[], Data> = {
  load: (...params: Params) => Promise<Data>
  toState: (data: Data) => Partial<State>
  /** The text under which a failure is reported. */
  failure: string
  reportFailure?: typeof captureError
}

/**
 * Returns functions that fill a store with data from the server. `read` retries until it succeeds.
 * React Query does the same for single screens, but it is not loaded yet when the first screen needs this data.
 */
export function createReader<State extends ServerData, Params extends unknown[], Data>(
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'getInitialState'>,
  { load, toState, failure, reportFailure = captureError }: ReaderOptions<State, Params, Data>,
) {
  /** Number of the newest read. The store ignores the responses to earlier ones, which can arrive later. */
  let newestRead = 0
  let newestParams: Params | undefined
  let failures = 0
  let stopRetrying = () => {}
  let pendingChanges: Promise<unknown> | undefined
  const sendInTurn = createQueue()

  /**
   * Waits for pending changes before it reads. If another change starts during the request, the response may be
   * outdated, so it reads again.
   */
  async function loadAfterChanges(params: Params) {
    for (;;) {
      const earlierChanges = pendingChanges
      await earlierChanges
      const data = await load(...params)
      if (pendingChanges === earlierChanges) return data
    }
  }

  /** Fills the store. Returns the response, or undefined if the request failed. */
  async function read(...params: Params): Promise<Data | undefined> {
    stopRetrying()
    newestParams = params
    const thisRead = ++newestRead
    try {
      const data = await loadAfterChanges(params)
      if (thisRead === newestRead) {
        failures = 0
        store.setState({ ...toState(data), isLoaded: true, hasFailed: false } as Partial<State>)
      }
      return data
    } catch (error) {
      if (failures === 0) reportFailure(failure, error) // report an outage only once
      if (thisRead !== newestRead) return
      store.setState(({ isLoaded }) => ({ hasFailed: !isLoaded }) as Partial<State>)
      stopRetrying = tryAgainLater(++failures, () => void read(...params))
    }
  }

  /** Repeats the last read for a learner who has pressed "Retry", so it shows the loading state again. */
  function tryAgain() {
    store.setState({ hasFailed: false } as Partial<State>)
    if (newestParams) void read(...newestParams)
  }

  /** Registers a request that changes this data, so that `read` waits for it. */
  function trackChange<Result>(request: Promise<Result>) {
    pendingChanges = Promise.allSettled([pendingChanges, request])
    return request
  }

  /**
   * Shows a change at once, and sends it after all earlier ones. If that fails, shows the old state, reads the data again
   * and rejects.
   */
  async function change(apply: (state: State) => Partial<State>, send: () => Promise<unknown>) {
    const learner = getLearnerId()
    const oldState = store.getState()
    store.setState(apply(oldState))
    try {
      await trackChange(sendInTurn(async () => isSignedIn(learner) && send()))
    } catch (error) {
      if (!isSignedIn(learner)) return
      store.setState(oldState)
      tryAgain() // perhaps only the response was lost
      throw error
    }
  }

  function reset() {
    newestRead++
    failures = 0
    pendingChanges = undefined // the next learner must not wait for the changes of the previous one
    stopRetrying()
    store.setState(store.getInitialState(), true)
  }

  return { read, tryAgain, trackChange, change, reset }
}
