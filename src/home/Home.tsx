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
  const { user, session } = useAuth()
  const handoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  // The onboarding is interrupted if the app was closed, or if the sign-up has failed. `/new/onboarding/conversation`
  // then shows the plan again. If the learner has not talked yet, it asks for the microphone.
  const isInterrupted = useUserOnboardingData(
    ({ selectedLanguage, selectedLevel }) => selectedLevel !== null || (selectedLanguage !== null && !!session),
  )
  // Only new visitors see the splash screen, not learners who signed out, whose sign-up failed, or who leave an
  // onboarding that was interrupted.
  const [cameAsNewcomer] = useState(!user && !isInterrupted)
  const hadHandoff = useOnboardingHomeHandoffStore(({ transitionId }) => transitionId > 0)
  const isNewcomer = cameAsNewcomer && !hadHandoff
  if (user || handoffActive) return <HomeScreen />
  if (isInterrupted) return <NewIndex onboarding="/new/onboarding/conversation?initialPhase=microphone" />
  return <NewIndex onboarding={isNewcomer ? '/new/onboarding/splash' : undefined} />
}
