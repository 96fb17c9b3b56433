import { usePathname } from 'expo-router'
import { useEffect } from 'react'
import { useAuth, useStartProblem } from '@/core/account/useAuth'
import { frame } from '@/core/waiting'
import { devPageName } from '@/dev/devPageName'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { hideSplash } from '@/platform/splash'
import { loadHandoffOverlay } from './RootOverlays'
import { useIsNewFlow } from './useIsNewFlow'

/** A returning learner is carried into the home once, until they sign out. */
let isHandoffStarted = false

/** Lets the splash go once there is something to show. */
export function SplashScreenController() {
  const { authInitialized, user, authFlow } = useAuth()
  const hasProblem = useStartProblem() !== undefined
  const isNewFlow = useIsNewFlow()
  const leadsHome = useLeadsHome()

  useEffect(() => {
    if (!authInitialized) {
      if (hasProblem) hideSplash() // ConnectionProblem is there instead
      return
    }
    if (!isNewFlow && !devPageName()) return // the splash goes with the first classic screen
    if (!user) {
      isHandoffStarted = false
      return hideSplash()
    }
    // What changes from here on, such as the learner's record, must not stop it: the home would keep its first pose.
    if (isHandoffStarted) return

    // Signing in on the intro, which starts the hand-over itself once it has cleared its screen.
    if (authFlow === 'sign_in') return
    isHandoffStarted = true
    if (!leadsHome) return hideSplash()
    const carryHome = async () => {
      const { prewarm, prepare } = useOnboardingHomeHandoffStore.getState()
      await loadHandoffOverlay()
      prewarm('body')
      await twoFrames()
      prepare({ mode: 'returning-user-signin' })
      await twoFrames() // until the cover is drawn: the home stands in another place beneath it
      hideSplash()
    }
    carryHome().catch(hideSplash) // without its cover the home simply appears
  }, [authInitialized, hasProblem, user, authFlow, isNewFlow, leadsHome])

  return null
}

/** Someone who opens another screen by its address stays there. */
function useLeadsHome() {
  const path = usePathname()
  if (devPageName()) return false
  return path === '/' || path === '/new' || path === '/new/home' || path.startsWith('/new/onboarding')
}

async function twoFrames() {
  await frame()
  await frame()
}
