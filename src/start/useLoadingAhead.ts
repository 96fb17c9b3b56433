import { usePathname } from 'expo-router'
import { ctx as routes } from 'expo-router/_ctx'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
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

  const isNewcomer = authInitialized && !user
  useEffect(() => {
    if (!isNewcomer) return
    meetScreens()
    loadOpeningScreens('newcomer')
  }, [isNewcomer])

  const isHandoff = useOnboardingHomeHandoffStore(({ phase }) => phase !== 'idle')
  const isAtRest = usePathname() !== '/new/onboarding/splash' && !isHandoff && authInitialized
  useEffect(() => {
    if (!isAtRest) return
    const timer = setTimeout(() => {
      meetScreens()
      void loadWaiting()
    }, SETTLING)
    return () => clearTimeout(timer)
  }, [isAtRest])
}

/** The router runs a route's file only when it is opened; but there its screen is named. */
const meetScreens = () => routes.keys().forEach(routes)
