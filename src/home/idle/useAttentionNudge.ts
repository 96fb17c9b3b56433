import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { useTimers } from '@/design/motion/useTimers'
import { spacing } from '@/design/tokens'
import {
  BRIMO_INTERRUPTION_COMPLETE_EVENT,
  subscribeBrimoCoreEvent,
  useBrimoCoreStore,
} from '@/voice/tutor/useBrimoCoreStore'

const NUDGE_INTERVAL_MS = 30_000
const LIFT_Y = -spacing[16]
const LIFT_TIMING = { duration: 400 }
const LIFTED_MS = 3000
/** Ends the nudge if the character doesn't report its end. */
const MAX_NUDGE_MS = 6000

type Options = {
  /** The tutor is visible on the home, and no conversation is running. */
  idle: boolean
  /** Restarts the interval when it changes, because the learner is active. */
  slideIndex: number
  /** True during a conversation or a handoff. */
  occupied: boolean
}

/** Plays the tutor's "attention" animation every 30 seconds. A start during the animation is delayed until it ends. */
export function useAttentionNudge({ idle, slideIndex, occupied }: Options) {
  const offsetY = useSharedValue(0)
  const [isStarting, setStarting] = useState(false)
  const isNudging = useRef(false)
  const pendingStart = useRef<() => void>(undefined)
  const timers = useTimers()

  function finish() {
    isNudging.current = false
    const start = pendingStart.current
    pendingStart.current = undefined
    start?.()
  }

  function nudge() {
    useBrimoCoreStore.getState().fireTrigger('attention')
    isNudging.current = true
    offsetY.set(withTiming(LIFT_Y, LIFT_TIMING))
    timers.after(LIFTED_MS, () => offsetY.set(withTiming(0, LIFT_TIMING)))
    timers.after(MAX_NUDGE_MS, finish)
  }

  const cancel = useEffectEvent(() => {
    timers.clear()
    isNudging.current = false
    offsetY.set(0)
    // The start is cancelled, so enable the buttons again.
    if (pendingStart.current) setStarting(false)
    pendingStart.current = undefined
  })
  const nudgeNow = useEffectEvent(nudge)
  useEffect(() => {
    if (!idle) return
    const interval = setInterval(() => nudgeNow(), NUDGE_INTERVAL_MS)
    return () => {
      clearInterval(interval)
      cancel()
    }
  }, [idle, slideIndex])

  const onCharacterEvent = useEffectEvent((event: string) => {
    if (event === BRIMO_INTERRUPTION_COMPLETE_EVENT) finish()
  })
  useEffect(() => subscribeBrimoCoreEvent((event) => onCharacterEvent(event)), [])

  // The button shows "Starting" until the conversation has ended.
  useEffect(() => {
    if (occupied) return () => setStarting(false)
  }, [occupied])

  return {
    offsetY,
    isStarting,
    startAfterNudge(start: () => void) {
      if (!isNudging.current) return start()
      pendingStart.current = start
      setStarting(true)
    },
  }
}
