import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const DURATION = 200

/**
 * Returns zoom animations for a view that appears and disappears. They run only after `trigger` was called. Each call
 * allows one animation.
 */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

/**
 * In browsers, Reanimated ignores custom animation functions. But it reads `reduceMotionV` of a preset before each
 * animation, so this getter decides whether the animation runs.
 * (A duration of 0 would not do: Reanimated animates a copy of the disappearing view, which then may never be
 * removed.)
 */
function createGatedZoom() {
  let armed = false
  let running: object | null = null

  function gated<Preset extends object>(preset: Preset) {
    return Object.defineProperty(preset, 'reduceMotionV', {
      get() {
        if (armed) {
          armed = false
          running = preset
          // Reanimated reads the property several times for one animation.
          queueMicrotask(() => {
            running = null
          })
        }
        return running === preset ? ReduceMotion.System : ReduceMotion.Always
      },
    })
  }

  return {
    entering: gated(ZoomIn.duration(DURATION)),
    exiting: gated(ZoomOut.duration(DURATION)),
    trigger: () => {
      armed = true
    },
  }
}
