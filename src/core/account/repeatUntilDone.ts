import { captureWarning } from '../report'
import { tryAgainLater } from '../waiting'
import { isSessionOutdated, requireSession } from './session'

/**
 * Repeats a step of the sign-up until it succeeds, because the connection may return. Throws the error if `isFinal`
 * returns true for it, or if the session has ended.
 */
export async function repeatUntilDone<Result>(
  work: () => Promise<Result>,
  isFinal: (error: unknown, failures: number) => boolean = () => false,
) {
  const session = requireSession()
  for (let failures = 1; ; failures++) {
    try {
      requireSession(session) // another learner may have signed in during the pause
      const result = await work()
      requireSession(session) // or during the work
      return result
    } catch (error) {
      if (isSessionOutdated(session) || isFinal(error, failures)) throw error
      if (failures === 1) captureWarning('[signUp] Will try again', error)
    }
    await new Promise<void>((resolve) => tryAgainLater(failures, resolve))
  }
}
