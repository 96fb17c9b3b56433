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
    // At the end of the onboarding, the home opens while the account is still being created.
    const isHandoffActive = isHandoffActivePhase(useOnboardingHomeHandoffStore.getState().phase)
    function redirect() {
      // `replace` would mount a second home if there is already one behind this screen.
      if (user || isHandoffActive) router.dismissTo('/new/home')
      else router.replace(onboarding)
    }
    // The router ignores redirects while it is still leaving a URL that isn't allowed, so wait a moment.
    const timer = setTimeout(redirect)
    return () => clearTimeout(timer)
  }, [user, authInitialized, isFocused, router, onboarding])
  return null
}
