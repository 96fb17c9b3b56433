import { useAuth } from './useAuth'

/**
 * Runs a sign-in or a sign-up, which loads the account itself. Until it has ended, `checkUserStatus` ignores the new
 * session. If `work` fails, it must sign out before it rejects.
 */
export async function withoutAccountChecks<Result>(work: () => Promise<Result>) {
  // After a sign-out, the check that removes the previous learner may still be running.
  useAuth.setState({ isSigningIn: true, failedChecks: 0, user: null })
  try {
    return await work()
  } finally {
    useAuth.setState({ isSigningIn: false })
  }
}
