import { usePathname } from 'expo-router'
import { ctx as routes } from 'expo-router/_ctx'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { loadOpeningScreens } from '@/core/lazyScreen'
import { wasInClassicGroup } from '@/core/stores/useExperimentStore'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { preloadAnimation } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { loadWaitingCode, waitUntilIdle } from '@/platform/runtime/loadLater'

const SETTLE_DELAY_MS = 1000

/** Preloads the code and the animations of later screens. */
export function usePreloading() {
  const { session, user, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (!isLearner) return
    registerScreens()
    // The group of the last start is known before the account has been checked.
    wasInClassicGroup().then((isClassic) => {
      if (!isClassic) loadOpeningScreens('learner')
    })
  }, [isLearner])

  // Without a session, the next screen is the splash animation.
  const hasNoSession = session === null
  useEffect(() => {
    if (hasNoSession) preloadAnimation(animations.splash).catch(() => {}) // `AnimationView` handles the error
  }, [hasNoSession])

  const path = usePathname()
  const isNewcomer = authInitialized && !user && path.startsWith('/new/onboarding/')
  useEffect(() => {
    if (!isNewcomer) return
    const loadIntro = async () => {
      await waitUntilIdle()
      preloadAnimation(animations.character).catch(() => {})
      registerScreens()
      loadOpeningScreens('newcomer')
    }
    // Load and draw the splash animation first. Otherwise it would have to wait for the others.
    preloadAnimation(animations.splash).then(loadIntro, loadIntro)
  }, [isNewcomer])

  usePreloadingWhenIdle()
}

/** Loads the code registered with `loadLater`, but not while the splash animation or a handoff is running. */
function usePreloadingWhenIdle() {
  const { authInitialized } = useAuth()
  const path = usePathname()
  const isHandoffActive = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  const isIdle = path !== '/new/onboarding/splash' && !isHandoffActive && authInitialized
  useEffect(() => {
    if (!isIdle) return
    const timer = setTimeout(loadWaitingCode, SETTLE_DELAY_MS)
    return () => clearTimeout(timer)
  }, [isIdle])
}

/**
 * The routes register the screens that `loadOpeningScreens` and `loadWaitingCode` load. The router runs a route's file
 * only when it opens the route, so run all of them here.
 */
const registerScreens = () => routes.keys().forEach(routes)
