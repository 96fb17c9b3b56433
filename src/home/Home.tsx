import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { lazyScreen } from '@/core/lazyScreen'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { NewIndex } from '@/onboarding/entry/NewIndex'

const HomeScreen = lazyScreen(async () => (await import('./HomeScreen')).HomeScreen, { opensFor: 'learner' })

/** The home lies beneath every address of the new flow; whoever has no account yet is led on from here. */
export function Home() {
  const { user } = useAuth()
  const handoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  // Somebody new is greeted first; who has just signed out is not.
  const [isNewcomer] = useState(!user)
  if (user || handoffActive) return <HomeScreen />
  return <NewIndex onboarding={isNewcomer ? '/new/onboarding/splash' : undefined} />
}
