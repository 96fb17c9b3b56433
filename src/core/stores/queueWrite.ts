import type { StoreApi } from 'zustand'

/** A change that the server has not confirmed yet. `keys` has the changed words, see `getWordKey`. */
export type RunningWrite = { kind: 'add' | 'update' | 'delete'; keys: string[]; request: Promise<unknown> }

type Store = Pick<StoreApi<{ runningWrites: RunningWrite[] }>, 'getState' | 'setState'>

/**
 * Calls `send` after the running writes of the same words have ended. Does not wait for other words, because a write
 * without a response can take a minute. The write is in the store's `runningWrites` until it has ended.
 */
export async function queueWrite(
  { getState, setState }: Store,
  { kind, keys, send }: Pick<RunningWrite, 'kind' | 'keys'> & { send: () => Promise<void> },
) {
  const writesOfSameWords = getState().runningWrites.filter((write) => write.keys.some((key) => keys.includes(key)))
  const request = Promise.allSettled(writesOfSameWords.map((write) => write.request)).then(send)
  const newWrite = { kind, keys, request }
  setState(({ runningWrites }) => ({ runningWrites: [...runningWrites, newWrite] }))
  try {
    await request
  } finally {
    setState(({ runningWrites }) => ({ runningWrites: runningWrites.filter((write) => write !== newWrite) }))
  }
}
