import { useAuth } from '@/core/account/useAuth'
import { supabase } from '@/core/backend'
import { awaitAccount } from '@/handoff/awaitAccount'
import { useGoogleSignIn } from './useGoogleSignIn'

type Outcomes = {
  /** The learner's account has loaded. `authFlow` is still "sign_in", and the callback must reset it. */
  onSignedIn: () => void
  /** The learner has no account yet, and should continue with the onboarding. */
  onNoAccount: () => void
}

/** For learners who say that they already have an account. */
export function useReturningUserSignIn({ onSignedIn, onNoAccount }: Outcomes) {
  const { submitting, signIn, stop } = useGoogleSignIn({
    area: 'useReturningUserSignIn',
    async onCredential({ provider, token }) {
      // With this value, no account is created.
      useAuth.setState({ authFlow: 'sign_in' })
      const { error } = await supabase.auth.signInWithIdToken({ provider, token })
      if (error) throw error

      const finding = await awaitAccount(['user', 'no-account', 'unreachable', 'signed-out'])
      if (finding !== 'user' && finding !== 'no-account') throw new Error(`The account is ${finding}`)
      stop()
      if (finding === 'user') onSignedIn()
      else onNoAccount()
    },
    onStop() {
      const { signedInNoAccount, user } = useAuth.getState()
      if (!signedInNoAccount && !user) useAuth.setState({ authFlow: 'default' })
    },
  })
  return { submitting, signIn }
}
