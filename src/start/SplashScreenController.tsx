import { useEffect } from 'react'
import { useAccount } from '@/core/account/account'
import { useAuth } from '@/core/account/useAuth'
import { useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
import { hideSplash } from '@/platform/splash'
import { useIsNewFlow } from './useIsNewFlow'

/** A returning learner is carried into the home once in the life of the process. */
let isHandoffStarted = false

/** Lets the splash go once there is something to show. */
export function SplashScreenController() {
  const { authInitialized, user, authFlow } = useAuth()
  const hasFailed = useAccount((account) => account.failedChecks > 0)
  const isNewFlow = useIsNewFlow()

  useEffect(() => {
    if (!authInitialized) {
      if (hasFailed) hideSplash() // ConnectionProblem is there instead
      return
    }
    // Also when something changed during the frames below: they are cancelled then, and the splash must not stay.
    if (!user || !isNewFlow || isHandoffStarted) return hideSplash()

    // Signing in on the intro, which starts the hand-over itself once it has cleared its screen.
    if (authFlow === 'sign_in') return
    isHandoffStarted = true
    const { prewarm, prepare } = useOnboardingHomeHandoffStore.getState()
    prewarm('body')
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        prepare({ mode: 'returning-user-signin' })
        frame = requestAnimationFrame(hideSplash)
      })
    })
    return () => cancelAnimationFrame(frame)
  }, [authInitialized, hasFailed, user, authFlow, isNewFlow])

  return null
}
