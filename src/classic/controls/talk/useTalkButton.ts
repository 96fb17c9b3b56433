import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Easing, interpolate, useSharedValue, withDelay, withRepeat, withTiming } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { updateUser } from '@/core/api/user'
import { captureWarning } from '@/core/report'
import { useTimers } from '@/design/motion/useTimers'
import { triggerHaptic } from '@/platform/touch/haptics'
import { LOUDEST_SCALE, QUIET_SCALE } from './geometry'

export type TalkButtonProps = {
  /** Called when the learner presses the button. */
  startListening?: () => void
  /** Called after a turn in which the learner has spoken, once the microphone is off. */
  stopListening?: () => void
  stopListeningNoResponse?: () => void
  size?: number
  /** Starts to record immediately, and ignores presses. */
  autoRecord?: boolean
  /** Ends the turn when the learner has spoken and then been silent for `SILENCE_MS`. */
  autoStopRecord?: boolean
}

type Microphone = {
  open?: () => void
  close?: () => Promise<void> | void
  /** Volume above which the learner counts as speaking. `autoStop` is used with `autoStopRecord`. */
  speechThreshold: { normal: number; autoStop: number }
  /** Volume at which the disc reaches its largest size. */
  loudestVolume: number
}

/** After a turn with speech the phase stays "finished". The parent must then remove the button. */
type Phase = 'appearing' | 'idle' | 'pressed' | 'recording' | 'finished'

const PRESS_TIMING = { duration: 150 }
const CHANGE_TIMING = { duration: 200 }
const AUTOMATIC_STOP_TIMING = { duration: 100 }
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
  microphone: Microphone,
) {
  const [phase, setPhase] = useState<Phase>('appearing')
  const scale = useSharedValue(0)
  const arcProgress = useSharedValue(0)
  const rotation = useSharedValue(0)
  const lastLoudAt = useRef<number | undefined>(undefined)
  const isUnmounted = useRef(false)
  const timers = useTimers()
  const hint = useHoldToSpeakHint()

  function startRecording(timing: { duration: number }) {
    scale.set(withTiming(QUIET_SCALE, timing))
    // A short press may be a mistake, so the arc appears only after the press animation.
    const delay = autoRecord ? 0 : timing.duration
    arcProgress.set(withDelay(delay, withTiming(100, { duration: autoRecord ? 300 : 500, easing: ARC_EASING })))
    rotation.set(withDelay(delay, withRepeat(withTiming(360, { duration: 10_000, easing: Easing.linear }), -1)))
    microphone.open?.()
    timers.after(timing.duration, () => setPhase('recording'))
  }

  function hideArc() {
    arcProgress.set(0)
    rotation.set(0)
  }

  function finishTurn(timing: { duration: number }) {
    setPhase('finished')
    hideArc()
    scale.set(withTiming(0, timing))
    timers.after(timing.duration, async () => {
      await microphone.close?.()
      if (!isUnmounted.current) stopListening?.()
    })
  }

  function handlePressIn() {
    if (phase === 'finished') return
    timers.clear() // timers of the phase "appearing" may still be running
    triggerHaptic('medium')
    setPhase('pressed')
    startRecording(PRESS_TIMING)
    startListening?.()
    hint.hide()
  }

  function handlePressOut() {
    if (phase !== 'pressed' && phase !== 'recording') return
    timers.clear()
    triggerHaptic('medium')
    if (lastLoudAt.current !== undefined) return finishTurn(CHANGE_TIMING)
    setPhase('idle')
    hideArc()
    scale.set(withTiming(1, PRESS_TIMING))
    void microphone.close?.()
    stopListeningNoResponse?.()
  }

  /** `measuredAt` is a time in ms, as of `Date.now()`. */
  function handleVolume(volume: number, measuredAt = Date.now()) {
    if (phase !== 'recording') return
    const { speechThreshold, loudestVolume } = microphone
    if (volume > (autoStopRecord ? speechThreshold.autoStop : speechThreshold.normal)) lastLoudAt.current = measuredAt
    scale.set(withTiming(interpolate(volume, [0, loudestVolume], [QUIET_SCALE, LOUDEST_SCALE], 'clamp'), PRESS_TIMING))
    const { current: loudAt } = lastLoudAt
    const isSilentAfterSpeech = loudAt !== undefined && measuredAt - loudAt > SILENCE_MS
    if (!autoStopRecord || !isSilentAfterSpeech) return
    lastLoudAt.current = undefined // another volume may arrive before the next render, and must not end the turn again
    finishTurn(AUTOMATIC_STOP_TIMING)
  }

  const appear = useEffectEvent(() => {
    if (autoRecord) return startRecording(CHANGE_TIMING)
    scale.set(withTiming(1, CHANGE_TIMING))
    timers.after(CHANGE_TIMING.duration, () => {
      triggerHaptic('medium')
      setPhase('idle')
    })
  })
  const handleUnmount = useEffectEvent(() => {
    isUnmounted.current = true
    void microphone.close?.()
    if (phase === 'pressed' || phase === 'recording') stopListeningNoResponse?.()
  })
  useEffect(() => {
    appear()
    return () => handleUnmount()
  }, [])

  return {
    handleVolume,
    visualProps: {
      scale,
      arcProgress,
      rotation,
      onPressIn: autoRecord ? undefined : handlePressIn,
      onPressOut: autoRecord ? undefined : handlePressOut,
      showHint: !autoRecord && phase === 'idle' && hint.isWanted,
    },
  }
}

/**
 * The hint that explains the talk button until the learner has pressed it once. The server remembers the press, so
 * the hint does not return on another device.
 */
function useHoldToSpeakHint() {
  const { user } = useAuth()
  const isWanted = !!user && !user.convo_tutorial
  return {
    isWanted,
    hide() {
      if (!isWanted) return
      useAuth.setState({ user: { ...user, convo_tutorial: true } })
      updateUser({ convo_tutorial: true }).catch((error) =>
        captureWarning('[handlePressIn] Failed to mark convo_tutorial complete', error),
      )
    },
  }
}
