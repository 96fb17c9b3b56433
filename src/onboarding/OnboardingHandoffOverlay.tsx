import { useEffect } from 'react'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

/** Brings a returning learner home as soon as the home stands ready. */
export function OnboardingHandoffOverlay() {
  const isReady = useOnboardingHomeHandoffStore(
    ({ mode, phase }) => mode === 'returning-user-signin' && phase === 'home-staged',
  )
  useEffect(() => {
    if (isReady) useOnboardingHomeHandoffStore.getState().requestFinish()
  }, [isReady])
  return null
}
