import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { lazyScreen } from '@/core/lazyScreen'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { NewIndex } from '@/onboarding/entry/NewIndex'

const HomeScreen = lazyScreen(async () => (await import('./HomeScreen')).HomeScreen, { opensFor: 'learner' })

/**
 * The home, which is behind all other screens of the new flow. Without an account, it opens the intro or the
 * onboarding.
 */
export function Home() {
  const { user } = useAuth()
  const handoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  // Only new visitors see the splash screen, not learners who signed out or whose sign-up failed.
  const [cameWithoutAccount] = useState(!user)
  const isNewcomer = useOnboardingHomeHandoffStore(({ transitionId }) => transitionId === 0) && cameWithoutAccount
  // `selectedLevel` is set at the end of the onboarding's conversation. If the learner then closed the app, or the
  // sign-up failed, `/new/onboarding/conversation` shows their plan again.
  const hasTalked = useUserOnboardingData(({ selectedLevel }) => selectedLevel !== null)
  if (user || handoffActive) return <HomeScreen />
  if (hasTalked) return <NewIndex onboarding="/new/onboarding/conversation" />
  return <NewIndex onboarding={isNewcomer ? '/new/onboarding/splash' : undefined} />
}
