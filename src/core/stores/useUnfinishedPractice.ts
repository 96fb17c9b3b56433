import { useEffect, useEffectEvent } from 'react'
import { onForegroundChange } from '@/platform/runtime/pageClosing'
import { getLearnerId } from '../account/useAuth'
import { type PracticeToCount, withLanguage } from './countPractice'
import { deleteRunningPractice, storeRunningPractice } from './unsentPractices'

/**
 * Stores the practice of a running talk on the device while the app is in the background, because the learner or the
 * system may end the app there without an event. The next start sends the stored practice.
 * `getPractice` returns what the talk would count for if it ended now.
 */
export function useUnfinishedPractice(getPractice: () => PracticeToCount | undefined) {
  const store = useEffectEvent(() => {
    const learner = getLearnerId()
    const running = getPractice()
    const practice = running && withLanguage(running)
    if (learner && practice) void storeRunningPractice(learner, practice)
  })
  useEffect(() => onForegroundChange((isInForeground) => (isInForeground ? void deleteRunningPractice() : store())), [])
}
