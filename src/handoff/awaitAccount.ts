import { useAuth } from '@/core/account/useAuth'
import { startForegroundTimer, waitUntilFound } from '@/core/waiting'

/**
 * "user": the learner's account has loaded.
 * "no-account": signed in with Google, but without an account in this app.
 * "unreachable": the account couldn't be loaded.
 * "signed-out": the account couldn't be created.
 */
type AccountResult = 'user' | 'no-account' | 'unreachable' | 'signed-out'

/** Waits until the check of a new session has one of the `wanted` results. */
export async function awaitAccount(wanted: AccountResult[], timeout?: number): Promise<AccountResult | 'timeout'> {
  const { failedChecks } = useAuth.getState()
  const find = () => {
    const result = readAccountResult(failedChecks)
    return result && wanted.includes(result) ? result : undefined
  }
  return (await waitUntilFound(find, useAuth.subscribe, timeout, startForegroundTimer)) ?? 'timeout'
}

function readAccountResult(earlierFailedChecks: number): AccountResult | undefined {
  const { user, signedInNoAccount, failedChecks, session } = useAuth.getState()
  if (user) return 'user'
  if (signedInNoAccount) return 'no-account'
  if (failedChecks > earlierFailedChecks) return 'unreachable'
  if (session === null) return 'signed-out'
  return undefined
}
