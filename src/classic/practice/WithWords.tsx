import { Redirect } from 'expo-router'
import type { ReactNode } from 'react'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'

/** Whoever reloads a practice has chosen no words any more, and finds them where they are chosen. */
export function WithWords({ children }: { children: ReactNode }) {
  const hasWords = useUserVocabStore(({ practiceVocab }) => practiceVocab.length > 0)
  return hasWords ? children : <Redirect href="/vocab" />
}
