import { useAuth } from '@/core/account/useAuth'
import { firstFound, startForegroundTimer } from '@/core/waiting'

/**
 * "user": the learner's record is there. "no-account": the provider's account has none with us.
 * "unreachable": the record can't be read. "signed-out": the account could not be created.
 */
type Finding = 'user' | 'no-account' | 'unreachable' | 'signed-out'

/** What the check that follows a new session finds out. */
export async function awaitAccount(wanted: Finding[], timeout?: number): Promise<Finding | 'timeout'> {
  const { failedChecks } = useAuth.getState()
  const find = (): Finding | undefined => {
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
