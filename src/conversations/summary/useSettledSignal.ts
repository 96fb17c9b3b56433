import { useEffect, useRef } from 'react'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { notifyObjectiveSummarySheetSettled } from '../objectiveSummarySignal'

/**
 * Tells the home, once, that the sheet covers it. Also when the learner leaves before that:
 * the home would keep its finished conversation for good.
 */
export function useSettledSignal(enter: SharedValue<number>, settledAt: number) {
  const sent = useRef(false)
  const send = () => {
    if (sent.current) return
    sent.current = true
    notifyObjectiveSummarySheetSettled()
  }
  useAnimatedReaction(
    () => enter.get() >= settledAt,
    (settled, before) => {
      if (settled && !before) scheduleOnRN(send)
    },
  )
  useEffect(
    () => () => {
      if (!sent.current) notifyObjectiveSummarySheetSettled()
    },
    [],
  )
}
