import { createQueue } from '../waiting'
import { getLearnerId, isSignedIn } from './useAuth'

const sendInTurn = createQueue()

/**
 * Sends a change of the learner's account after all earlier ones. Otherwise, an older change could be repeated later,
 * and overwrite the newer one. Returns false if the learner has signed out since.
 */
export async function saveToAccount(send: () => Promise<unknown>) {
  const learner = getLearnerId()
  try {
    await sendInTurn(async () => {
      if (isSignedIn(learner)) await send()
    })
  } catch (error) {
    if (isSignedIn(learner)) throw error // otherwise, the next learner would see the error
  }
  return isSignedIn(learner)
}

/** Resolves when the changes that are now being sent have ended. */
export const waitForAccountChanges = () => sendInTurn(async () => {})
