import { type Href, useIsFocused, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

/** Where the new flow begins: at home for a learner, else with the onboarding. */
export function NewIndex({ onboarding = '/new/onboarding/intro' }: { onboarding?: Href }) {
  const { user, authInitialized } = useAuth()
  const router = useRouter()
  // Under another screen it leads nobody away.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!authInitialized || !isFocused) return
    // Not at once, as `Redirect` does: the router is still leaving an address that was not allowed, and would miss it.
    // A home that lies beneath is gone back to; `replace` would mount a second one.
    const { phase } = useOnboardingHomeHandoffStore.getState()
    const belongsHome = user || isHandoffActivePhase(phase)
    const timer = setTimeout(() => (belongsHome ? router.dismissTo('/new/home') : router.replace(onboarding)))
    return () => clearTimeout(timer)
  }, [user, authInitialized, isFocused, router, onboarding])
  return null
}
