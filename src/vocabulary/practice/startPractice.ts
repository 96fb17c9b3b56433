import { useRouter } from 'expo-router'
import type { VocabItem } from '@/core/records/vocabulary'
import { SMART_PRACTICE_POOL_SIZE, useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { DEFAULT_PRACTICE_MODE, usePracticeSessionStore } from './usePracticeSessionStore'
import { usePracticeStartIntentStore } from './usePracticeStartIntentStore'

/** Chooses random words for a practice, if possible ones that aren't mastered. Returns false if no words are saved. */
export function beginSmartPracticeSession(source: string) {
  const { vocab } = useUserVocabStore.getState()
  if (vocab.length === 0) return false
  const learning = vocab.filter(({ mastered }) => !mastered)
  const candidates = learning.length > 0 ? learning : vocab
  const pool = shuffleArray(candidates).slice(0, SMART_PRACTICE_POOL_SIZE)
  beginPractice(pool, {
    source,
    smart_practice: true,
    cap: SMART_PRACTICE_POOL_SIZE,
    pool_size: candidates.length,
    sampled_size: pool.length,
  })
  return true
}

/**
 * Returns a function that starts a practice from a screen that covers the home. Without words, it calls `onNoWords`.
 */
export function useStartSmartPractice(source: string, onNoWords: () => void) {
  const openOnHome = useOpenOnHome()
  return () => (beginSmartPracticeSession(source) ? openOnHome() : onNoWords())
}

/** Returns a function that starts a practice of the given words, in the given order. */
export function useStartSelectedPractice() {
  const openOnHome = useOpenOnHome()
  return (words: VocabItem[]) => {
    if (words.length === 0) return
    beginPractice(words, { source: 'new_vocab_selected_cta', smart_practice: false, selected_size: words.length })
    openOnHome()
  }
}

function beginPractice(words: VocabItem[], details: AnalyticsProperties) {
  useUserVocabStore.getState().startSmartPractice(words, DEFAULT_PRACTICE_MODE)
  usePracticeSessionStore.getState().setMode(DEFAULT_PRACTICE_MODE)
  analytics.capture('vocab_practice_mode_selected', { mode: DEFAULT_PRACTICE_MODE, ...details })
}

function useOpenOnHome() {
  const router = useRouter()
  return () => {
    usePracticeStartIntentStore.getState().request()
    router.dismissTo('/new/home')
  }
}

function shuffleArray<T>(items: T[]) {
  const shuffled = [...items]
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1))
    ;[shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!]
  }
  return shuffled
}
