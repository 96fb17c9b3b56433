import { useState } from 'react'
import { useSharedValue, withDelay, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { canShowScreenBelow } from '@/platform/canShowScreenBelow'

const SHEET_ENTER_SPRING = { duration: 1400, dampingRatio: 0.98 }
const STAGE_SPRING = { duration: 900, dampingRatio: 0.98 }
/** The next screen has come up over this one by then. */
const COVERED_MS = 700

/** The last two come only when the objective has completed its chapter. */
type SummaryStage = 'results' | 'chapter' | 'celebration'

/** The way through the summary. Each stage moves by a value of its own, from 0 to 1. */
export function useSummaryStages(onLeft: () => void) {
  const [stage, setStage] = useState<SummaryStage>('results')
  /** The sheet and the results arrive. */
  const enter = useSharedValue(0)
  /** They make room for the chapter's card. */
  const exit = useSharedValue(0)
  /** The whole screen slides away. */
  const dismiss = useSharedValue(0)

  return {
    stage,
    enter,
    exit,
    dismiss,
    start: () => enter.set(withSpring(1, SHEET_ENTER_SPRING)),
    showChapter() {
      setStage('chapter')
      exit.set(
        withSpring(1, STAGE_SPRING, (finished) => {
          if (finished) scheduleOnRN(setStage, 'celebration')
        }),
      )
    },
    /** Unseen, beneath the next screen: what that one uncovers is the home. */
    leaveBeneath: () => dismiss.set(withDelay(COVERED_MS, withTiming(1, { duration: 0 }))),
    leave() {
      // An opaque screen would uncover only its own background: there, the router slides the screen away.
      if (!canShowScreenBelow) return onLeft()
      dismiss.set(
        withSpring(1, STAGE_SPRING, (finished) => {
          if (finished) scheduleOnRN(onLeft)
        }),
      )
    },
  }
}
