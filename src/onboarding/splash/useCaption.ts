import { useEffect, useEffectEvent, useState } from 'react'
import { useTimers } from '@/design/motion/useTimers'

const FADE_MS = 280

export type Caption = {
  text: string
  color: string
  /** Delay before the previous caption starts to fade out. */
  appearDelayMs?: number
}

/**
 * Fades from one caption to the next. `onShown` is called when the new one is fully visible, unless it was replaced
 * before.
 */
export function useCaption(next: Caption | undefined, onShown: () => void) {
  const [caption, setCaption] = useState(next)
  const [visible, setVisible] = useState(next !== undefined)
  const timers = useTimers()

  // Timers instead of animation callbacks, because the splash animation can use up all frames of a slow phone.
  const show = useEffectEvent(() => {
    if (!next || next.text === caption?.text) return
    timers.clear()
    timers.after(next.appearDelayMs ?? 0, () => {
      setVisible(false)
      // The first caption has no other one to fade out.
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
