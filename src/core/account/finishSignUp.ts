import { isRefused } from '../api/client'
import { endSession } from '../backend'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { singleFlight } from '../waiting'
import { createAccount, requestPlan } from './createAccount'
import { loadAccount, showAccount } from './loadAccount'
import { isSessionOutdated, requireSession } from './session'
import { keepAnswersForRetry, restoreAnswers } from './unfinishedSignUp'

/**
 * Creates the account of a learner who has chosen to sign up, and opens it. If the server refuses the account, signs
 * out, shows an error, and keeps the answers for another try. Throws after other failures: the caller must repeat it.
 */
export const finishSignUp = singleFlight(async () => {
  const session = requireSession()
  if (!(await restoreAnswers(session.user.id))) return // another check has just finished the sign-up
  let hadAccount: boolean
  try {
    hadAccount = await createAccount()
  } catch (error) {
    if (isSessionOutdated(session) || !isRefused(error)) throw error
    captureError('[createUser] Failed to create user', error)
    await endSession()
    showError('error.auth.creation')
    return keepAnswersForRetry()
  }
  const user = await loadAccount()
  if (!user) throw new Error('The account is not there yet')
  if (hadAccount) await requestPlan()
  showAccount(user)
})
