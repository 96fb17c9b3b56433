import { usePathname } from 'expo-router'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
import { preloadAnimation } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { loadWaiting } from '@/platform/loadLater'
import { loadOpeningScreens } from './lazyScreen'

const SETTLING = 1000

/** Brings in the code of later screens: never while the splash or the way into the home is still playing. */
export function useLoadingAhead() {
  const { session, user, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (isLearner) loadOpeningScreens('learner') // while the account is still being checked
  }, [isLearner])

  const path = usePathname()
  // Not before their first screen stands: it would have to wait.
  const isNewcomer = authInitialized && !user && path.startsWith('/new/onboarding/')
  const meetsTutor = isNewcomer || !!user
  useEffect(() => {
    if (meetsTutor) preloadAnimation(animations.character).catch(() => {}) // its views say when the file is missing
  }, [meetsTutor])
  useEffect(() => {
    if (isNewcomer) loadOpeningScreens('newcomer')
  }, [isNewcomer])

  const isHandoff = useOnboardingHomeHandoffStore(({ phase }) => isHandoffActivePhase(phase))
  const isAtRest = path !== '/new/onboarding/splash' && !isHandoff && authInitialized
  useEffect(() => {
    if (!isAtRest) return
    const timer = setTimeout(loadWaiting, SETTLING)
    return () => clearTimeout(timer)
  }, [isAtRest])
}
