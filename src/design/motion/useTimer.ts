import { type Ref, type RefObject, useEffect, useImperativeHandle, useState } from 'react'
import { AppState } from 'react-native'
import { createListeners } from '@/core/listeners'

export type Timer = ReturnType<typeof createTimer>

/**
 * Counts seconds without rendering the component. `useTimerDisplay` shows them. Stops when the app goes to the
 * background. Starts when the app returns, even if the timer was not running before.
 */
export function useTimer({ ref }: { ref?: Ref<Timer> } = {}) {
  const [timer] = useState(createTimer)
  useImperativeHandle(ref, () => timer, [timer])
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') timer.stopTimer()
      if (state === 'active') timer.startTimer()
    })
    return () => {
      subscription.remove()
      timer.stopTimer()
    }
  }, [timer])
  return timer
}

/** Returns the timer's seconds, and renders the calling component every second. */
export function useTimerDisplay(timerRef: RefObject<Timer | null>) {
  const [seconds, setSeconds] = useState(0)
  useEffect(() => {
    const timer = timerRef.current
    if (!timer) return
    setSeconds(timer.getDuration())
    return timer.subscribe(setSeconds)
  }, [timerRef])
  return seconds
}

function createTimer() {
  let seconds = 0
  let interval: ReturnType<typeof setInterval> | undefined
  const { subscribe, notify } = createListeners<[seconds: number]>('[timer] Listener failed')

  function changeSeconds(count: number) {
    seconds = count
    notify(count)
  }

  return {
    startTimer() {
      interval ??= setInterval(() => changeSeconds(seconds + 1), 1000)
    },
    stopTimer() {
      clearInterval(interval)
      interval = undefined
    },
    resetTimer: () => changeSeconds(0),
    getDuration: () => seconds,
    subscribe,
  }
}
