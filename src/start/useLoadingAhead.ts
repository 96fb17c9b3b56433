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

/** Brings in the code of later screens: never while the splash or the way into the home is still playing. */
export function useLoadingAhead() {
  const { session, user, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (isLearner) loadOpening('learner') // while the account is still being checked
  }, [isLearner])

  // Whoever has no session sees the splash next, as soon as it is known that there is no account.
  const isNobody = session === null
  useEffect(() => {
    if (isNobody) preloadAnimation(animations.splash).catch(() => {}) // its views say when the file is missing
  }, [isNobody])

  const path = usePathname()
  const isNewcomer = authInitialized && !user && path.startsWith('/new/onboarding/')
  useEffect(() => {
    if (!isNewcomer) return
    const loadIntro = () => {
      preloadAnimation(animations.character).catch(() => {})
      loadOpening('newcomer')
    }
    // Not before the splash has all that it needs: it would have to wait.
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
  // The router runs a route's file only when it is opened; but there its screen is named.
  routes.keys().forEach(routes)
  loadOpeningScreens(opener)
}
