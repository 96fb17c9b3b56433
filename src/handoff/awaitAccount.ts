import { useAuth } from '@/core/account/useAuth'
import { firstFound, startForegroundTimer } from '@/core/waiting'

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
  const find = (): AccountResult | undefined => {
    const account = useAuth.getState()
    const found = account.user
      ? 'user'
      : account.signedInNoAccount
        ? 'no-account'
        : account.failedChecks > failedChecks
          ? 'unreachable'
          : account.session === null
            ? 'signed-out'
            : undefined
    return found && wanted.includes(found) ? found : undefined
  }
  return (await firstFound(find, useAuth.subscribe, timeout, startForegroundTimer)) ?? 'timeout'
}
