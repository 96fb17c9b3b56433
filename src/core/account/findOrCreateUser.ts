import type { Session } from '@supabase/supabase-js'
import { getUser } from '../api/user'
import type { User } from '../records/user'
import { captureError } from '../report'
import { isOutdated, reportConnectionProblem, signOutWithoutRedirect } from './account'
import { showAccountError } from './accountError'
import { maybeCreateOrUpdateUser } from './createAccount'
import { useAuth } from './useAuth'
import { useUserOnboardingData } from './useUserOnboardingData'

let isCreating = false

/** The learner's record, or null when the check of the account is to end here. */
export async function findOrCreateUser(session: Session): Promise<User | null> {
  const { authFlow } = useAuth.getState()
  let user: User | null
  try {
    user = await getUser()
  } catch (error) {
    captureError('[checkUserStatus] Failed to get user', error)
    if (!isOutdated(session)) reportConnectionProblem()
    return null
  }
  if (isOutdated(session)) return null

  if (authFlow === 'sign_in') {
    if (!user) useAuth.setState({ signedInNoAccount: true, failedChecks: 0 })
    return user
  }
  if (user) return (await maybeCreateOrUpdateUser(session, user)) ?? giveUp()

  const { selectedLanguage, selectedLevel } = useUserOnboardingData.getState()
  if (!selectedLanguage || !selectedLevel) {
    signOutWithoutRedirect()
    return null
  }
  if (isCreating) return null
  isCreating = true
  try {
    return (await maybeCreateOrUpdateUser(session, null)) ?? giveUp()
  } finally {
    isCreating = false
  }
}

function giveUp() {
  showAccountError('error.auth.creation')
  signOutWithoutRedirect()
  return null
}
