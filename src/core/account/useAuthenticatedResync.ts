import { useEffect } from 'react'
import { onReturnToApp } from '../onReturnToApp'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { usePlanStore } from '../stores/usePlanStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '../stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '../stores/useUserPreferencesStore'
import { useUserStreakStore } from '../stores/useUserStreakStore'
import { useUserVocabStore } from '../stores/useUserVocabStore'
import { readAccountAgain } from './nativeLanguage'
import { useAuth } from './useAuth'

/**
 * Reads the learner's data again when the app becomes active, because another device may have changed it. After
 * midnight, reads the streak again.
 */
export function useAuthenticatedResync() {
  const learner = useAuth(({ user }) => user?.id)
  useEffect(() => {
    if (!learner) return
    const readStreak = () => void useUserStreakStore.getState().checkUserStreak()
    const stopListening = onReturnToApp(async () => {
      readStreak()
      void readAccountAgain()
      void useNotificationSettingsStore.getState().fetchSettings(learner)
      void useUserPreferencesStore.getState().fetchPreferences()
      await useUserLanguagesStore.getState().fetchUserLanguages(learner)
      const language = getUserActiveLanguage()?.language
      if (!language) return
      void useUserVocabStore.getState().loadVocab(language)
      void usePlanStore.getState().fetchPlan(language)
    })
    const stopClock = atEveryMidnight(readStreak)
    return () => {
      stopListening()
      stopClock()
    }
  }, [learner])
}

/** How far the server's clock may be behind the device's. Until midnight, the server reports the day before. */
const CLOCK_TOLERANCE_MS = 10_000

/** Calls `callback` shortly after each midnight, see `CLOCK_TOLERANCE_MS`. */
function atEveryMidnight(callback: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  function waitForMidnight() {
    clearTimeout(timer)
    const serverTime = new Date(Date.now() - CLOCK_TOLERANCE_MS)
    const midnight = new Date(serverTime.getFullYear(), serverTime.getMonth(), serverTime.getDate() + 1)
    timer = setTimeout(() => {
      waitForMidnight()
      callback()
    }, Number(midnight) - Number(serverTime))
  }
  waitForMidnight()
  const stopListening = onReturnToApp(waitForMidnight) // timers stop while the phone sleeps
  return () => {
    stopListening()
    clearTimeout(timer)
  }
}
