import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { useToastStore } from '@/core/stores/useToastStore'
import { AccountCenterDisplay } from '@/handoff/AccountCenterDisplay'
import { useGoogleSignIn } from '@/handoff/useGoogleSignIn'

/** The account step. The learner chooses a Google account, and `onChosen` must sign up with its credential. */
export function OnboardingAccountCenter({ onChosen }: { onChosen: (credential: GoogleCredential) => void }) {
  const { isSubmitting, chooseAccount } = useGoogleSignIn({
    onChosen,
    onError: () => useToastStore.getState().showError('error.auth.signIn.message'),
  })
  return <AccountCenterDisplay submitting={isSubmitting} onSignIn={chooseAccount} />
}
