import type { Session } from '@supabase/supabase-js'
import { getUser } from '../api/user'
import type { User } from '../records/user'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { wait } from '../waiting'
import { continueWithoutAccount, isSessionOutdated, reportConnectionProblem, signOutWithoutRedirect } from './account'
import { createUser, updateUser } from './createAccount'
import { resumeSignUp } from './unfinishedSignUp'
import { useAuth } from './useAuth'
import { hasSelections, useUserOnboardingData } from './useUserOnboardingData'

/**
 * Closing or reloading a page also makes its requests fail. Wait this long before a failure is reported: if the page
 * is really closing, the next start creates the account.
 */
const PAGE_CLOSING_MS = 500

/** The newest attempt to create or update an account. */
let latestWrite: { learner: string; isOver: boolean } | undefined

/**
 * Returns the learner's record, and creates the account if necessary. Returns null if the check of the account must
 * stop.
 */
export async function findOrCreateUser(session: Session): Promise<User | null> {
  const { authFlow, signedInNoAccount } = useAuth.getState()
  const latestWriteBefore = latestWrite
  let user: User | null
  try {
    user = await getUser()
  } catch (error) {
    captureError('[checkUserStatus] Failed to get user', error)
    if (!isSessionOutdated(session)) reportConnectionProblem()
    return null
  }
  if (isSessionOutdated(session)) return null

  if (authFlow === 'sign_in') {
    if (!user) continueWithoutAccount()
    return user
  }
  const isResumed = !hasSelections() && (await resumeSignUp(session.user.id))
  // Another check is writing the account, or has written it since this check started.
  const isWrittenByOtherCheck =
    latestWrite?.learner === session.user.id && (latestWrite !== latestWriteBefore || !latestWrite.isOver)
  if (isWrittenByOtherCheck || isSessionOutdated(session)) return null

  const { selectedLanguage, selectedLevel } = useUserOnboardingData.getState()
  const hasFinishedAccount = user && !signedInNoAccount
  if (!hasFinishedAccount && !(selectedLanguage && selectedLevel)) {
    continueWithoutAccount()
    return null
  }
  if (user && !hasSelections()) return user

  const writing = { learner: session.user.id, isOver: false }
  latestWrite = writing
  const written = hasFinishedAccount && !isResumed ? await updateUser(session) : await createUser(session, user)
  writing.isOver = true
  if (written) return written

  await wait(PAGE_CLOSING_MS)
  if (isSessionOutdated(session)) return null
  showError('error.auth.creation')
  signOutWithoutRedirect()
  return null
}
