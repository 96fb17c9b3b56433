import { type Href, useIsFocused, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

/** Opens the home for learners with an account, else the onboarding. */
export function NewIndex({ onboarding = '/new/onboarding/intro' }: { onboarding?: Href }) {
  const { user, authInitialized } = useAuth()
  const router = useRouter()
  // Don't redirect while another screen covers this one.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!authInitialized || !isFocused) return
    // Redirect a moment later: the router ignores redirects while it is still leaving a URL that isn't allowed.
    // `replace` would mount a second home if there is already one behind this screen, so use `dismissTo`.
    const { phase } = useOnboardingHomeHandoffStore.getState()
    const belongsHome = user || isHandoffActivePhase(phase)
    const timer = setTimeout(() => (belongsHome ? router.dismissTo('/new/home') : router.replace(onboarding)))
    return () => clearTimeout(timer)
  }, [user, authInitialized, isFocused, router, onboarding])
  return null
}
