import { usePathname } from 'expo-router'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { waitForNextFrame } from '@/core/waiting'
import { devPageName } from '@/dev/devPageName'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { hideSplash } from '@/platform/screens/splash'
import { loadHandoffOverlay } from './RootOverlays'
import { useIsNewFlow } from './useIsNewFlow'

/** True once the splash screen is hidden for a learner, or the handoff to the home has started. Reset by a sign-out. */
let isOpeningDone = false

/**
 * Hides the splash screen as soon as there is something to show. For a learner who opens the home, it also starts the
 * animated handoff.
 */
export function SplashScreenController() {
  const { authInitialized, session, user: record } = useAuth()
  const user = session && record // after a sign-out, the record stays for a moment
  const isNewFlow = useIsNewFlow()
  const isHomeUrl = useIsHomeUrl()

  useEffect(() => {
    if (!authInitialized) return
    if (!isNewFlow && !devPageName) return // the first classic screen hides the splash
    if (!user) {
      isOpeningDone = false
      return hideSplash()
    }
    // This effect also runs when the learner's record changes. The handoff must not start again then.
    if (isOpeningDone) return
    isOpeningDone = true
    // After a sign-up, the handoff from the onboarding is still running.
    const isHandoffRunning = isHandoffActivePhase(useOnboardingHomeHandoffStore.getState().phase)
    if (!isHomeUrl || isHandoffRunning) return hideSplash()
    const startHandoff = async () => {
      const { prewarm, prepare } = useOnboardingHomeHandoffStore.getState()
      await loadHandoffOverlay()
      prewarm('body')
      await waitTwoFrames()
      prepare({ mode: 'returning-user-signin', cancelPose: 'body' })
      await waitTwoFrames() // the home starts with another layout, so wait until the overlay covers it
      hideSplash()
    }
    startHandoff().catch(hideSplash) // without the overlay, the home appears without an animation
  }, [authInitialized, user, isNewFlow, isHomeUrl])

  return null
}

/** Whether the current URL leads to the home. A learner who has opened another URL stays there. */
function useIsHomeUrl() {
  const path = usePathname()
  if (devPageName) return false
  return path === '/' || path === '/new' || path === '/new/home' || path.startsWith('/new/onboarding')
}

async function waitTwoFrames() {
  await waitForNextFrame()
  await waitForNextFrame()
}
