/*
 * Subscribes to the app's return while a learner's record is loaded, and refreshes the stores
 * then. Most requests start together, but the vocabulary and the plan wait for the languages,
 * because they belong to the active one.
 */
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
 * Reads the learner's data again when the app becomes active, because another device may have changed it, or a new day
 * may have begun.
 */
export function useAuthenticatedResync() {
  // Selects only the id, so a refreshed record of the same learner does not subscribe again.
  const learner = useAuth(({ user }) => user?.id)
  useEffect(() => {
    if (!learner) return
    return onReturnToApp(async () => {
      void useUserStreakStore.getState().checkUserStreak()
      void readAccountAgain()
      void useNotificationSettingsStore.getState().fetchSettings(learner)
      void useUserPreferencesStore.getState().fetchPreferences()
      // Awaited, because another device may have changed the active language, and the old one
      // would load the wrong vocabulary and plan.
      await useUserLanguagesStore.getState().fetchUserLanguages(learner)
      const language = getUserActiveLanguage()?.language
      if (!language) return
      void useUserVocabStore.getState().loadVocab(language)
      void usePlanStore.getState().fetchPlan(language)
    })
  }, [learner])
}
