import { useEffect } from 'react'
import { onReturnToApp } from '../onReturnToApp'
import { useUserStreakStore } from '../stores/useUserStreakStore'
import { useAuth } from './useAuth'

/** Reads the streak again whenever a learner comes back to the app: a day may have passed. */
export function useAuthenticatedResync() {
  const { user } = useAuth()
  useEffect(() => {
    if (!user) return
    return onReturnToApp(() => void useUserStreakStore.getState().checkUserStreak())
  }, [user])
}
