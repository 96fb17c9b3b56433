import { useAuth } from '@/core/account/useAuth'
import { supabase } from '@/core/backend'
import { awaitAccount } from '@/handoff/awaitAccount'
import { useGoogleSignIn } from './useGoogleSignIn'

type Outcomes = {
  /** The learner's record has arrived. The account's flow is still "sign_in": whoever goes on ends it. */
  onSignedIn: () => void
  /** This Google account has none with us: the learner goes through the onboarding with it. */
  onNoAccount: () => void
}

/** Signs a learner in who says that they have an account. */
export function useReturningUserSignIn({ onSignedIn, onNoAccount }: Outcomes) {
  const { submitting, signIn, stop } = useGoogleSignIn({
    area: 'useReturningUserSignIn',
    async onCredential({ provider, token }) {
      // No account is created under this flow.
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
