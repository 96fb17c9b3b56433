import { updateUser } from '../api/user'
import { createQueue } from '../waiting'
import { getLearnerId, isSignedIn, useAuth } from './useAuth'

const sendInTurn = createQueue()

export async function saveDisplayName(display_name: string) {
  const learner = getLearnerId()
  await sendInTurn(async () => {
    if (isSignedIn(learner)) await updateUser({ display_name })
  })
  // The learner may have signed out during the request.
  if (isSignedIn(learner)) useAuth.setState(({ user }) => ({ user: user && { ...user, display_name } }))
}
