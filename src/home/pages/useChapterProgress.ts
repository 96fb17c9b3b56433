import { useEffect } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { usePlanStore } from '@/core/stores/usePlanStore'

/**
 * Returns how far a page's chapter is open, from 0 to 1. Closes the chapter if the plan disappears, for example because
 * another device has changed the language. The chapter would be empty.
 */
export function useChapterProgress() {
  const chapterProgress = useSharedValue(0)
  const hasPlan = usePlanStore(({ plan }) => plan !== null)
  useEffect(() => {
    if (!hasPlan) chapterProgress.set(0)
  }, [hasPlan, chapterProgress])
  return chapterProgress
}
