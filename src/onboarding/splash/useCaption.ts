import { useEffect, useEffectEvent, useState } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

const FADE = { duration: 280 }

export type Caption = {
  text: string
  color: string
  /** Between the wish for this caption and the start of its change. */
  appearDelayMs?: number
}

/** Fades from one caption to the next; one that is replaced before it is in never reports `onShown`. */
export function useCaption(next: Caption | undefined, onShown: () => void) {
  const [caption, setCaption] = useState(next)
  const opacity = useSharedValue(1)
  const shown = useEffectEvent(() => onShown())
  const text = next?.text

  const show = useEffectEvent(() => {
    if (!next || next.text === caption?.text) return
    let replaced = false
    const swap = () => {
      if (replaced) return
      setCaption(next)
      opacity.set(
        withTiming(1, FADE, (finished) => {
          'worklet'
          if (finished) scheduleOnRN(shown)
        }),
      )
    }
    const timer = setTimeout(() => {
      opacity.set(
        withTiming(0, FADE, (finished) => {
          'worklet'
          if (finished) scheduleOnRN(swap)
        }),
      )
    }, next.appearDelayMs ?? 0)
    return () => {
      replaced = true
      clearTimeout(timer)
    }
  })
  useEffect(() => show(), [text])

  return { caption, opacity }
}
