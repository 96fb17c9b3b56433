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

  const path = usePathname()
  // Not before their first screen stands: it would have to wait.
  const isNewcomer = authInitialized && !user && path.startsWith('/new/onboarding/')
  useEffect(() => {
    if (!isNewcomer) return
    preloadAnimation(animations.character).catch(() => {}) // its views say when the file is missing
    loadOpening('newcomer')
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
