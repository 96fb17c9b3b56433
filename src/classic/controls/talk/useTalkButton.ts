import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Easing, interpolate, useSharedValue, withDelay, withRepeat, withTiming } from 'react-native-reanimated'
import { useTimers } from '@/design/useTimers'
import { triggerHaptic } from '@/platform/haptics'
import { LOUDEST_SCALE, QUIET_SCALE } from './geometry'
import { useHoldToSpeakHint } from './useHoldToSpeakHint'

export type TalkButtonProps = {
  /** The learner has pressed the button. */
  startListening?: () => void
  /** They have said something, and the microphone is off again. */
  stopListening?: () => void
  stopListeningNoResponse?: () => void
  size?: number
  /** Records by itself from the first moment; the button can't be pressed. */
  autoRecord?: boolean
  /** Ends the turn after a silence. */
  autoStopRecord?: boolean
}

type Microphone = {
  open: () => void
  close: () => Promise<void> | void
  /** Above this level somebody speaks: without and with `autoStopRecord`. */
  speechLevel: [held: number, handsFree: number]
  /** The level of the largest disc. */
  loudLevel: number
}

/** Once a turn with speech has ended it stays "leaving": whoever shows the button takes it away. */
type Phase = 'arriving' | 'waiting' | 'pressed' | 'recording' | 'leaving'

const PRESS = { duration: 150 }
const CHANGE = { duration: 200 }
const AUTOMATIC_STOP = { duration: 100 }
const SILENCE_MS = 1500
const ARC_EASING = Easing.bezier(0.25, 0.1, 0.25, 1)

/** One turn of the learner, spoken into any microphone: held, or hands-free. */
export function useTalkButton(
  {
    startListening,
    stopListening,
    stopListeningNoResponse,
    autoRecord = false,
    autoStopRecord = false,
  }: TalkButtonProps,
  { open, close, speechLevel, loudLevel }: Microphone,
) {
  const [phase, setPhase] = useState<Phase>('arriving')
  const scale = useSharedValue(0)
  const arcProgress = useSharedValue(0)
  const rotation = useSharedValue(0)
  const lastLoudAt = useRef<number | undefined>(undefined)
  const isGone = useRef(false)
  const timers = useTimers()
  const hint = useHoldToSpeakHint()

  function record(timing: { duration: number }) {
    scale.set(withTiming(QUIET_SCALE, timing))
    // A press may be a slip: only one that lasts shows the arc.
    const delay = autoRecord ? 0 : timing.duration
    arcProgress.set(withDelay(delay, withTiming(100, { duration: autoRecord ? 300 : 500, easing: ARC_EASING })))
    rotation.set(withDelay(delay, withRepeat(withTiming(360, { duration: 10_000, easing: Easing.linear }), -1)))
    open()
    timers.after(timing.duration, () => setPhase('recording'))
  }

  function hideArc() {
    arcProgress.set(0)
    rotation.set(0)
  }

  function finish(timing: { duration: number }) {
    setPhase('leaving')
    hideArc()
    scale.set(withTiming(0, timing))
    timers.after(timing.duration, async () => {
      await close()
      if (!isGone.current) stopListening?.()
    })
  }

  function pressIn() {
    if (phase === 'leaving') return
    timers.clear() // it may still be arriving
    triggerHaptic('medium')
    setPhase('pressed')
    record(PRESS)
    startListening?.()
    hint.hide()
  }

  function pressOut() {
    if (phase !== 'pressed' && phase !== 'recording') return
    timers.clear()
    triggerHaptic('medium')
    if (lastLoudAt.current !== undefined) return finish(CHANGE)
    setPhase('waiting')
    hideArc()
    scale.set(withTiming(1, PRESS))
    void close()
    stopListeningNoResponse?.()
  }

  function hear(level: number) {
    if (phase !== 'recording') return
    const now = Date.now()
    if (level > speechLevel[autoStopRecord ? 1 : 0]) lastLoudAt.current = now
    scale.set(withTiming(interpolate(level, [0, loudLevel], [QUIET_SCALE, LOUDEST_SCALE], 'clamp'), PRESS))
    const { current: loudAt } = lastLoudAt
    if (!autoStopRecord || loudAt === undefined || now - loudAt <= SILENCE_MS) return
    lastLoudAt.current = undefined // the next level may come before this is drawn
    finish(AUTOMATIC_STOP)
  }

  const arrive = useEffectEvent(() => {
    if (autoRecord) return record(CHANGE)
    scale.set(withTiming(1, CHANGE))
    timers.after(CHANGE.duration, () => {
      triggerHaptic('medium')
      setPhase('waiting')
    })
  })
  const leave = useEffectEvent(() => {
    isGone.current = true
    void close()
    if (phase === 'pressed' || phase === 'recording') stopListeningNoResponse?.()
  })
  useEffect(() => {
    arrive()
    return () => leave()
  }, [])

  return {
    hear,
    visual: {
      scale,
      arcProgress,
      rotation,
      onPressIn: autoRecord ? undefined : pressIn,
      onPressOut: autoRecord ? undefined : pressOut,
      showHint: !autoRecord && phase === 'waiting' && hint.isWanted,
    },
  }
}
