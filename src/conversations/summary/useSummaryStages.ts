import { useState } from 'react'
import { useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { canShowScreenBelow } from '@/platform/screens/canShowScreenBelow'

const SHEET_ENTER_SPRING = { duration: 1400, dampingRatio: 0.98 }
const STAGE_SPRING = { duration: 900, dampingRatio: 0.98 }

/** "chapter" and "celebration" only follow if the objective was the last of its chapter. */
type SummaryStage = 'results' | 'chapter' | 'celebration'

/** State of the summary's stages. The shared values are the progress of their animations, from 0 to 1. */
export function useSummaryStages(onLeft: () => void) {
  const [stage, setStage] = useState<SummaryStage>('results')
  /** The sheet with the results moves in. */
  const resultsEnterProgress = useSharedValue(0)
  /** The results move out, and the chapter's card moves in. */
  const chapterEnterProgress = useSharedValue(0)
  /** The whole screen moves out. */
  const screenExitProgress = useSharedValue(0)

  return {
    stage,
    resultsEnterProgress,
    chapterEnterProgress,
    screenExitProgress,
    start: () => resultsEnterProgress.set(withSpring(1, SHEET_ENTER_SPRING)),
    showChapter() {
      setStage('chapter')
      chapterEnterProgress.set(
        withSpring(1, STAGE_SPRING, (finished) => {
          if (finished) scheduleOnRN(setStage, 'celebration')
        }),
      )
    },
    leave() {
      // If the home can't be shown behind it, moving this screen out would reveal an empty background. The router
      // animates the screen instead.
      if (!canShowScreenBelow) return onLeft()
      screenExitProgress.set(
        withSpring(1, STAGE_SPRING, (finished) => {
          if (finished) scheduleOnRN(onLeft)
        }),
      )
    },
  }
}
