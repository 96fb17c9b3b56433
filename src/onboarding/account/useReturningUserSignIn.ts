import { retryDuringOutage, signOutWithoutRedirect } from '@/core/account/account'
import { loadAccount } from '@/core/account/checkUserStatus'
import { useAuth } from '@/core/account/useAuth'
import { supabase } from '@/core/backend'
import { useGoogleSignIn } from './useGoogleSignIn'

type Outcomes = {
  /** The learner's account has loaded. `isSigningIn` is still true, and the callback must reset it. */
  onSignedIn: () => void
  /** The learner has no account yet, and should continue with the onboarding. */
  onNoAccount: () => void
}

/** For learners who say that they already have an account. */
export function useReturningUserSignIn({ onSignedIn, onNoAccount }: Outcomes) {
  const { submitting, signIn, stop } = useGoogleSignIn({
    area: 'useReturningUserSignIn',
    async onCredential(credential) {
      useAuth.setState({ isSigningIn: true })
      const { error } = await supabase.auth.signInWithIdToken(credential)
      if (error) throw error
      const user = await retryDuringOutage(loadAccount).catch((error) => {
        signOutWithoutRedirect() // a later check would interrupt the onboarding
        throw error
      })
      stop()
      if (user) onSignedIn()
      else onNoAccount()
    },
    onStop() {
      if (!useAuth.getState().user) useAuth.setState({ isSigningIn: false })
    },
  })
  return { submitting, signIn }
}
