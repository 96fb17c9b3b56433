import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { lazyScreen } from '@/core/lazyScreen'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { NewIndex } from '@/onboarding/entry/NewIndex'

const HomeScreen = lazyScreen(async () => (await import('./HomeScreen')).HomeScreen, { opensFor: 'learner' })

/** The home lies beneath every address of the new flow; whoever has no account yet is led on from here. */
export function Home() {
  const { user } = useAuth()
  const handoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  // Somebody new is greeted first; who has signed out, or could not sign up, is not.
  const [cameWithoutAccount] = useState(!user)
  const isNewcomer = useOnboardingHomeHandoffStore(({ transitionId }) => transitionId === 0) && cameWithoutAccount
  // The talk brings a level. What comes after it was not finished: the app was closed, or the sign-up failed.
  const hasTalked = useUserOnboardingData(({ selectedLevel }) => selectedLevel !== null)
  if (user || handoffActive) return <HomeScreen />
  if (hasTalked) return <NewIndex onboarding="/new/onboarding/conversation" />
  return <NewIndex onboarding={isNewcomer ? '/new/onboarding/splash' : undefined} />
}
