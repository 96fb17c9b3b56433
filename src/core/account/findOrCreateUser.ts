import type { Session } from '@supabase/supabase-js'
import { getUser } from '../api/user'
import type { User } from '../records/user'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { wait } from '../waiting'
import { goOnWithoutAccount, isOutdated, reportConnectionProblem, signOutWithoutRedirect } from './account'
import { createUser, updateUser } from './createAccount'
import { resumeSignUp } from './unfinishedSignUp'
import { useAuth } from './useAuth'
import { hasSelections, useUserOnboardingData } from './useUserOnboardingData'

/**
 * Closing or reloading a page also makes its requests fail. Wait this long before a failure is reported: if the page
 * is really closing, the next start creates the account.
 */
const LEAVING_MS = 500

/** The newest attempt to create or update an account. */
let latest: { learner: string; isOver: boolean } | undefined

/**
 * Returns the learner's record, and creates the account if necessary. Returns null if the check of the account must
 * stop.
 */
export async function findOrCreateUser(session: Session): Promise<User | null> {
  const { authFlow, signedInNoAccount } = useAuth.getState()
  const before = latest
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
    if (!user) goOnWithoutAccount()
    return user
  }
  const isResumed = !hasSelections() && (await resumeSignUp(session.user.id))
  // Another check is writing the account, or has written it since this check started.
  const isTaken = latest?.learner === session.user.id && (latest !== before || !latest.isOver)
  if (isTaken || isOutdated(session)) return null

  const { selectedLanguage, selectedLevel } = useUserOnboardingData.getState()
  const isFinished = user && !signedInNoAccount
  if (!isFinished && !(selectedLanguage && selectedLevel)) {
    goOnWithoutAccount()
    return null
  }
  if (user && !hasSelections()) return user

  const writing = { learner: session.user.id, isOver: false }
  latest = writing
  const written = isFinished && !isResumed ? await updateUser(session) : await createUser(session, user)
  writing.isOver = true
  if (written) return written

  await wait(LEAVING_MS)
  if (isOutdated(session)) return null
  showError('error.auth.creation')
  signOutWithoutRedirect()
  return null
}
