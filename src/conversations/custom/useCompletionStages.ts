import { useEffect, useState } from 'react'
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useTimers } from '@/design/motion/useTimers'

const SPLASH_SPRING = { duration: 1100, dampingRatio: 0.98 }
const FIREWORKS_SPRING = { duration: 600, dampingRatio: 1 }
const SHEET_SPRING = { duration: 1400, dampingRatio: 0.98 }
const TEXT_CHANGE_MS = 560
const FIREWORKS_OUT_MS = 400
const SPLASH_OUT_MS = 480

/** If there are no results at the start, a second text then replaces the first. */
const FIRST_TEXT_MS = 3600
const SECOND_TEXT_READ_AT_MS = FIRST_TEXT_MS + TEXT_CHANGE_MS + 600
/** If there are no results by then, continue without them. */
const MAX_WAIT_MS = FIRST_TEXT_MS + TEXT_CHANGE_MS + 20_000

/** "splash": congratulations. "waiting": the results are still missing. "leaving": the results move in. */
type Stage = 'splash' | 'waiting' | 'leaving' | 'results'

/**
 * Stages from the congratulations to the results. The shared values are the progress of their animations, from 0 to
 * 1.
 */
export function useCompletionStages(resultsReady: boolean) {
  const [stage, setStage] = useState<Stage>('splash')
  const [isMissingResultsAtStart] = useState(!resultsReady)
  if (stage === 'waiting' && resultsReady) setStage('leaving')
  const timers = useTimers()
  const splashEnterProgress = useSharedValue(0)
  const splashExitProgress = useSharedValue(0)
  const fireworksProgress = useSharedValue(0)
  const textChangeProgress = useSharedValue(0)
  const sheetEnterProgress = useSharedValue(0)

  useEffect(() => {
    splashEnterProgress.set(withSpring(1, SPLASH_SPRING))
    fireworksProgress.set(withSpring(1, FIREWORKS_SPRING))
    if (!isMissingResultsAtStart) {
      timers.after(FIRST_TEXT_MS, () => setStage('leaving'))
      return
    }
    timers.after(FIRST_TEXT_MS, () => textChangeProgress.set(withTiming(1, { duration: TEXT_CHANGE_MS })))
    timers.after(SECOND_TEXT_READ_AT_MS, () => setStage('waiting'))
    timers.after(MAX_WAIT_MS, () => setStage((current) => (current === 'waiting' ? 'leaving' : current)))
  }, [isMissingResultsAtStart, splashEnterProgress, fireworksProgress, textChangeProgress, timers])

  useEffect(() => {
    if (stage !== 'leaving') return
    fireworksProgress.set(withTiming(0, { duration: FIREWORKS_OUT_MS }))
    splashExitProgress.set(withTiming(1, { duration: SPLASH_OUT_MS }))
    sheetEnterProgress.set(withSpring(1, SHEET_SPRING))
    timers.after(FIREWORKS_OUT_MS, () => setStage('results'))
  }, [stage, fireworksProgress, splashExitProgress, sheetEnterProgress, timers])

  return { stage, splashEnterProgress, splashExitProgress, fireworksProgress, textChangeProgress, sheetEnterProgress }
}
