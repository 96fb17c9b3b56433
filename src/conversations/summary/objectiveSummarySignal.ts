import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { createListeners } from '@/core/listeners'

const coveredHome = createListeners('[objective summary] Listener failed')
const notifyObjectiveSummarySheetSettled = coveredHome.notify

/** Calls the listener when the summary covers the home, which can then reset its stage. */
export const subscribeObjectiveSummarySheetSettled = coveredHome.subscribe

/** Notifies the home once, when `enterProgress` reaches `settledAt` and the sheet covers it. */
export function useSettledSignal(enterProgress: SharedValue<number>, settledAt: number) {
  const sent = useSharedValue(false)
  useAnimatedReaction(
    () => enterProgress.get() >= settledAt,
    (settled) => {
      if (!settled || sent.get()) return
      sent.set(true)
      scheduleOnRN(notifyObjectiveSummarySheetSettled)
    },
  )
}
