import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const ZOOM_MS = 200

/**
 * Returns animations for a view that appears and disappears. After each call of `trigger`, the view zooms in or out
 * once. Otherwise it appears and disappears without an animation.
 */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

function createGatedZoom() {
  let isTriggered = false
  let startingAnimation: object | undefined

  /** Returns whether `trigger` has allowed this animation. It allows only one. */
  function mayRun(animation: object) {
    if (isTriggered) {
      isTriggered = false
      startingAnimation = animation
      // Before an animation, Reanimated reads `reduceMotionV` several times in a row. Return the same value each time.
      queueMicrotask(() => {
        startingAnimation = undefined
      })
    }
    return animation === startingAnimation
  }

  /**
   * Skips the animation unless it was triggered. In browsers, Reanimated ignores custom animation functions. But it
   * reads `reduceMotionV` before each animation, and `ReduceMotion.Always` skips the animation. A duration of 0 would
   * not work: Reanimated animates a copy of the disappearing view, and might never remove that copy.
   */
  function runOnlyIfTriggered<Animation extends object>(animation: Animation) {
    return Object.defineProperty(animation, 'reduceMotionV', {
      get: () => (mayRun(animation) ? ReduceMotion.System : ReduceMotion.Always),
    })
  }

  return {
    entering: runOnlyIfTriggered(ZoomIn.duration(ZOOM_MS)),
    exiting: runOnlyIfTriggered(ZoomOut.duration(ZOOM_MS)),
    trigger: () => {
      isTriggered = true
    },
  }
}
