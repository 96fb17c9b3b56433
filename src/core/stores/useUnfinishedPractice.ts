import { useEffect, useEffectEvent } from 'react'
import { onForegroundChange } from '@/platform/pageClosing'
import { getLearnerId } from '../account/useAuth'
import { type PracticeToCount, withLanguage } from './countPractice'
import { allowSendingUnfinishedPractice, deleteUnfinishedPractice, storeUnfinishedPractice } from './unsentPractices'

/**
 * Stores the practice of a running talk on the device while the app is in the background, because the learner or the
 * system may end the app there without an event. The next start sends the stored practice.
 * `getPractice` returns what the talk would count for if it ended now.
 *
 * If the component counts the talk in an effect's clean-up, call this hook after that effect. React runs clean-ups in
 * the order of the effects. In the other order, the stored practice would be sent in addition to the counted one.
 */
export function useUnfinishedPractice(getPractice: () => PracticeToCount | undefined) {
  const keep = useEffectEvent(() => {
    const learner = getLearnerId()
    const unfinished = getPractice()
    const practice = unfinished && withLanguage(unfinished)
    return learner && practice && storeUnfinishedPractice(learner, practice)
  })
  useEffect(() => {
    let key: string | undefined
    const stopListening = onForegroundChange((isInForeground) => {
      if (!isInForeground) key = keep()
      else if (key) deleteUnfinishedPractice(key)
    })
    return () => {
      stopListening()
      if (key) allowSendingUnfinishedPractice(key)
    }
  }, [])
}
