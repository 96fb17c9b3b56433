import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const DURATION = 200

/** Values of `reduceMotionV`. With `SKIP`, the view appears or disappears at once. */
const PLAY = ReduceMotion.System
const SKIP = ReduceMotion.Always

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
  let isTriggered = false
  let runningPreset: object | null = null

  function gatePreset<Preset extends object>(preset: Preset) {
    return Object.defineProperty(preset, 'reduceMotionV', {
      get() {
        if (isTriggered) {
          isTriggered = false
          runningPreset = preset
          // Reanimated reads the property several times for one animation.
          queueMicrotask(() => {
            runningPreset = null
          })
        }
        return runningPreset === preset ? PLAY : SKIP
      },
    })
  }

  return {
    entering: gatePreset(ZoomIn.duration(DURATION)),
    exiting: gatePreset(ZoomOut.duration(DURATION)),
    trigger: () => {
      isTriggered = true
    },
  }
}
