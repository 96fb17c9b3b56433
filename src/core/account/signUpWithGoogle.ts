import type { Session } from '@supabase/supabase-js'
import { checkIfPlanExists } from '../api/plan'
import { getUser, getUserLanguages } from '../api/user'
import { endSession, supabase } from '../backend'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { withSlowNotice } from '../stores/withSlowNotice'
import { singleFlight } from '../waiting'
import { isIdentityAlreadyLinked, isStaleSupabaseAnonAuthSession } from './anonymousSession'
import { createAccount, isFinalFailure, isPlanMissing, requireSelections, type ValidSelections } from './createAccount'
import { loadAccount, showAccount } from './loadAccount'
import { repeatUntilDone } from './repeatUntilDone'
import { isSessionOutdated, requireSession } from './session'
import { type GoogleCredential, openGoogleSession } from './signInWithGoogle'
import { keepAnswersForRetry, restoreAnswers, storeSignUp } from './unfinishedSignUp'
import { hasGoogleSession, useAuth } from './useAuth'
import { withoutAccountChecks } from './withoutAccountChecks'

const SLOW_NOTICE_MS = 20_000

type SignUp = {
  /** Null if the learner has already signed in, but has no account yet. */
  credential: GoogleCredential | null
  /** Saves the learner's answers in an account that already existed. */
  updateAccount: (selections: ValidSelections) => Promise<unknown>
  /** The text under which a failure of `updateAccount` is reported. */
  updateFailure?: string
}

/**
 * Creates an account from the answers of the onboarding, and opens it. A learner who already has an account gets the
 * new language there. After a failure, the learner is signed out and can try again. The caller must show the error.
 * "replaced" means that another learner has signed in since, in another tab.
 */
export async function signUpWithGoogle(signUp: SignUp): Promise<'created' | 'updated' | 'failed' | 'replaced'> {
  try {
    return await withoutAccountChecks(() =>
      withSlowNotice('new.onboarding.building.slow', SLOW_NOTICE_MS, () => runSignUp(signUp)),
    )
  } catch {
    return hasGoogleSession() ? 'replaced' : 'failed'
  }
}

async function runSignUp({ credential, updateAccount, updateFailure = '[updateUser] Failed to update user' }: SignUp) {
  let session: Session | undefined
  let hadAccount = false
  try {
    const selections = requireSelections()
    if (credential) await linkGoogleAccount(credential)
    session = requireSession()
    await storeSignUp({ isRequested: true })
    hadAccount = await repeatUntilDone(hasCompleteAccount, isFinalFailure)
    const saveAnswers = hadAccount ? updateAccount : createAccount
    await repeatUntilDone(() => saveAnswers(selections), isFinalFailure)
    await showAccount(await repeatUntilDone(loadSavedAccount))
    return hadAccount ? 'updated' : 'created'
  } catch (error) {
    if (hadAccount) captureError(updateFailure, error)
    else reportFailedCreation(error)
    if (session && !isSessionOutdated(session)) await endSession()
    throw error
  }
}

/**
 * Links the Google account to the anonymous session in which the learner has talked. Signs in with it instead if there
 * is no such session, if it has ended on the server, or if the Google account is already known.
 */
async function linkGoogleAccount(credential: GoogleCredential) {
  if (useAuth.getState().session?.user.is_anonymous) {
    const { error } = await supabase.auth.linkIdentity(credential)
    if (!error) return
    if (!isIdentityAlreadyLinked(error) && !isStaleSupabaseAnonAuthSession(error)) throw error
  }
  await openGoogleSession(credential)
}

/** Returns false if there is no account, or if an earlier sign-up was interrupted before it had a plan. */
async function hasCompleteAccount() {
  const user = await getUser()
  const languages = user ? await getUserLanguages(user.id) : []
  const active = languages.find(({ is_active }) => is_active)
  return active !== undefined && checkIfPlanExists(active.language)
}

async function loadSavedAccount() {
  const user = await loadAccount()
  if (!user) throw new Error('The account is not there yet')
  return user
}

/** Creates the account if the app was closed during the sign-up. */
export const finishSignUp = singleFlight(async () => {
  const session = requireSession()
  if (!(await restoreAnswers(session.user.id))) return
  try {
    const selections = requireSelections()
    await repeatUntilDone(() => createAccount(selections), isFinalFailure)
  } catch (error) {
    reportFailedCreation(error)
    if (isSessionOutdated(session)) return
    await endSession()
    await keepAnswersForRetry()
    showError('error.auth.creation')
  }
})

function reportFailedCreation(error: unknown) {
  if (isPlanMissing(error)) captureError('[createUser] Onboarding plan unavailable after wait; aborting plan write')
  else captureError('[createUser] Failed to create user', error)
}
