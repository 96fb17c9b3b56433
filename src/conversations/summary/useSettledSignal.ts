import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { notifyObjectiveSummarySheetSettled } from './objectiveSummarySignal'

/** Notifies the home once, when `enter` reaches `settledAt` and the sheet covers it. */
export function useSettledSignal(enter: SharedValue<number>, settledAt: number) {
  const sent = useSharedValue(false)
  useAnimatedReaction(
    () => enter.get() >= settledAt,
    (settled) => {
      if (!settled || sent.get()) return
      sent.set(true)
      scheduleOnRN(notifyObjectiveSummarySheetSettled)
    },
  )
}
