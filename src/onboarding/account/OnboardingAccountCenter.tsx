import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { AccountCenterDisplay } from '@/handoff/AccountCenterDisplay'
import type { OnboardingAuthPayload } from '@/handoff/useOnboardingHomeHandoffStore'
import { useGoogleSignIn } from './useGoogleSignIn'

/** The account step. The learner chooses a Google account, and `onAuthToken` must sign in with its credential. */
export function OnboardingAccountCenter({ onAuthToken }: { onAuthToken: (credential: OnboardingAuthPayload) => void }) {
  const { submitting, signIn } = useGoogleSignIn({
    area: 'loginWithGoogle',
    async onCredential(credential, givenName) {
      // Keep the name from an earlier attempt.
      const name = givenName?.trim()
      if (name) useUserOnboardingData.getState().setDisplayName((previous) => previous ?? name)
      onAuthToken(credential)
    },
  })
  return <AccountCenterDisplay submitting={submitting} onSignIn={signIn} />
}
