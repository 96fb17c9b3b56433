import { useEffect, useEffectEvent, useState } from 'react'
import { useTimers } from '@/design/useTimers'

const FADE_MS = 280

export type Caption = {
  text: string
  color: string
  /** Between the wish for this caption and the start of its change. */
  appearDelayMs?: number
}

/** Fades from one caption to the next; one that is replaced before it is in never reports `onShown`. */
export function useCaption(next: Caption | undefined, onShown: () => void) {
  const [caption, setCaption] = useState(next)
  const [visible, setVisible] = useState(next !== undefined)
  const timers = useTimers()

  // By the clock, not by frames: the animation behind takes all that a slow phone can draw.
  const show = useEffectEvent(() => {
    if (!next || next.text === caption?.text) return
    timers.clear()
    timers.after(next.appearDelayMs ?? 0, () => {
      setVisible(false)
      // Before the first there is none to fade out.
      timers.after(caption ? FADE_MS : 0, () => {
        setCaption(next)
        setVisible(true)
        timers.after(FADE_MS, onShown)
      })
    })
  })
  const text = next?.text
  useEffect(() => show(), [text])

  return {
    caption,
    captionStyle: { transitionProperty: 'opacity', transitionDuration: FADE_MS, opacity: visible ? 1 : 0 } as const,
  }
}
