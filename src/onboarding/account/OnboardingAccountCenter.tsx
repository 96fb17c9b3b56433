import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { AccountCenterDisplay } from '@/handoff/AccountCenterDisplay'
import type { OnboardingAuthPayload } from '@/handoff/useOnboardingHomeHandoffStore'
import { useGoogleSignIn } from './useGoogleSignIn'

/** Obtains a provider's credential for the new account. Whoever takes it signs in. */
export function OnboardingAccountCenter({ onAuthToken }: { onAuthToken: (credential: OnboardingAuthPayload) => void }) {
  const { submitting, signIn } = useGoogleSignIn({
    area: 'loginWithGoogle',
    async onCredential(credential, givenName) {
      // A name from an earlier attempt stays.
      const name = givenName?.trim()
      if (name) useUserOnboardingData.getState().setDisplayName((held) => held ?? name)
      onAuthToken(credential)
    },
  })
  useEffect(() => useAuth.setState({ authFlow: 'default' }), [])
  return <AccountCenterDisplay submitting={submitting} onSignIn={signIn} />
}
