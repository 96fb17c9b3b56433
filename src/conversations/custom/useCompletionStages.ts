import { useEffect, useState } from 'react'
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useTimers } from '@/design/useTimers'

const SPLASH_SPRING = { duration: 1100, dampingRatio: 0.98 }
const FIREWORKS_SPRING = { duration: 600, dampingRatio: 1 }
const SHEET_SPRING = { duration: 1400, dampingRatio: 0.98 }
const SWAP_MS = 560
const FIREWORKS_OUT_MS = 400
const SPLASH_OUT_MS = 480

const SWAP_AT_MS = 3600
const READY_AT_MS = SWAP_AT_MS + SWAP_MS + 600
/** If there are no results by then, continue without them. */
const MAX_WAIT_MS = SWAP_AT_MS + SWAP_MS + 20_000

/** "splash": congratulations. "collecting": waits for the results. "leaving": the results move in. */
type Stage = 'splash' | 'collecting' | 'leaving' | 'results'

/**
 * Stages from the congratulations to the results. The shared values are the progress of their animations, from 0 to
 * 1.
 */
export function useCompletionStages(resultsReady: boolean) {
  const [stage, setStage] = useState<Stage>('splash')
  const [waitsForResults] = useState(!resultsReady) // whether the results are still missing at the start
  if (stage === 'collecting' && resultsReady) setStage('leaving')
  const timers = useTimers()
  const splashEnter = useSharedValue(0)
  const splashExit = useSharedValue(0)
  const fireworks = useSharedValue(0)
  const swap = useSharedValue(0)
  const sheetEnter = useSharedValue(0)

  useEffect(() => {
    splashEnter.set(withSpring(1, SPLASH_SPRING))
    fireworks.set(withSpring(1, FIREWORKS_SPRING))
    if (!waitsForResults) return timers.after(SWAP_AT_MS, () => setStage('leaving'))
    timers.after(SWAP_AT_MS, () => swap.set(withTiming(1, { duration: SWAP_MS })))
    timers.after(READY_AT_MS, () => setStage('collecting'))
    timers.after(MAX_WAIT_MS, () => setStage((current) => (current === 'collecting' ? 'leaving' : current)))
  }, [waitsForResults, splashEnter, fireworks, swap, timers])

  useEffect(() => {
    if (stage !== 'leaving') return
    fireworks.set(withTiming(0, { duration: FIREWORKS_OUT_MS }))
    splashExit.set(withTiming(1, { duration: SPLASH_OUT_MS }))
    sheetEnter.set(withSpring(1, SHEET_SPRING))
    timers.after(FIREWORKS_OUT_MS, () => setStage('results'))
  }, [stage, fireworks, splashExit, sheetEnter, timers])

  return { stage, splashEnter, splashExit, fireworks, swap, sheetEnter }
}
