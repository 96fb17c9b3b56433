import { useAuth } from './useAuth'

/**
 * Runs a sign-in or a sign-up, which loads the account itself. Until it has ended, `checkUserStatus` ignores the new
 * session.
 */
export async function withoutAccountChecks<Result>(work: () => Promise<Result>) {
  useAuth.setState({ isSigningIn: true, failedChecks: 0 })
  try {
    return await work()
  } finally {
    useAuth.setState({ isSigningIn: false })
  }
}
