import { Redirect } from 'expo-router'
import type { ReactNode } from 'react'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'

/**
 * Renders a practice if words have been chosen for it. The choice is lost when the page is reloaded, so the learner
 * then returns to the word list.
 */
export function RequireChosenWords({ children }: { children: ReactNode }) {
  const hasWords = useUserVocabStore(({ practiceVocab }) => practiceVocab.length > 0)
  return hasWords ? children : <Redirect href="/vocab" />
}
