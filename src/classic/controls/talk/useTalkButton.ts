import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Easing, interpolate, useSharedValue, withDelay, withRepeat, withTiming } from 'react-native-reanimated'
import { useTimers } from '@/design/useTimers'
import { triggerHaptic } from '@/platform/haptics'
import { LOUDEST_SCALE, QUIET_SCALE } from './geometry'
import { useHoldToSpeakHint } from './useHoldToSpeakHint'

export type TalkButtonProps = {
  /** Called when the learner presses the button. */
  startListening?: () => void
  /** Called after a turn in which the learner has spoken, once the microphone is off. */
  stopListening?: () => void
  stopListeningNoResponse?: () => void
  size?: number
  /** Starts to record immediately. The learner can't press the button then. */
  autoRecord?: boolean
  /** Ends the turn when the learner has spoken and then been silent for `SILENCE_MS`. */
  autoStopRecord?: boolean
}

type Microphone = {
  open: () => void
  close: () => Promise<void> | void
  /** Volume above which the learner counts as speaking: without `autoStopRecord`, and with it. */
  speechLevel: [held: number, handsFree: number]
  /** Volume at which the disc reaches its largest size. */
  loudLevel: number
}

/** After a turn with speech the phase stays "leaving". The parent must then remove the button. */
type Phase = 'arriving' | 'waiting' | 'pressed' | 'recording' | 'leaving'

const PRESS = { duration: 150 }
const CHANGE = { duration: 200 }
const AUTOMATIC_STOP = { duration: 100 }
const SILENCE_MS = 1500
const ARC_EASING = Easing.bezier(0.25, 0.1, 0.25, 1)

/**
 * State and animation of a talk button. It records one turn of the learner with any microphone, while the button is
 * held or hands-free.
 */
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
    // A short press may be a mistake, so the arc appears only after the press animation.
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
    timers.clear() // timers of the phase "arriving" may still be running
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
    lastLoudAt.current = undefined // another volume may arrive before the new phase is rendered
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
