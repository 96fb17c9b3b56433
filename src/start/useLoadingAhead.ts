import { usePathname } from 'expo-router'
import { ctx as routes } from 'expo-router/_ctx'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { loadOpeningScreens } from '@/core/lazyScreen'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { preloadAnimation } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { loadWaiting } from '@/platform/loadLater'

const SETTLING = 1000

/**
 * Preloads the code and the animations of later screens, but not while the splash animation or a handoff is running.
 */
export function useLoadingAhead() {
  const { session, user, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (isLearner) loadOpening('learner') // already while the account is being checked
  }, [isLearner])

  // Without a session, the next screen is the splash animation.
  const isNobody = session === null
  useEffect(() => {
    if (isNobody) preloadAnimation(animations.splash).catch(() => {}) // `AnimationView` handles the error
  }, [isNobody])

  const path = usePathname()
  const isNewcomer = authInitialized && !user && path.startsWith('/new/onboarding/')
  useEffect(() => {
    if (!isNewcomer) return
    const loadIntro = () => {
      preloadAnimation(animations.character).catch(() => {})
      loadOpening('newcomer')
    }
    // Load the splash animation first. Otherwise it would have to wait for the others.
    preloadAnimation(animations.splash).then(loadIntro, loadIntro)
  }, [isNewcomer])

  const isHandoff = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  const isAtRest = path !== '/new/onboarding/splash' && !isHandoff && authInitialized
  useEffect(() => {
    if (!isAtRest) return
    const timer = setTimeout(loadWaiting, SETTLING)
    return () => clearTimeout(timer)
  }, [isAtRest])
}

function loadOpening(opener: 'learner' | 'newcomer') {
  // The routes register the screens that `loadOpeningScreens` loads. The router runs a route's file only when it
  // opens the route, so run all of them here.
  routes.keys().forEach(routes)
  loadOpeningScreens(opener)
}
