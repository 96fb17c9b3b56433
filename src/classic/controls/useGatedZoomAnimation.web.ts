import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const ZOOM_MS = 200

/**
 * Returns zoom animations for a view that appears and disappears. They run only after `trigger` was called. Each call
 * allows one animation.
 */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

function createGatedZoom() {
  let isNextAnimationAllowed = false
  let allowedAnimation: object | null = null

  /** Returns whether `animation` may run. Uses up the permission that `trigger` has given. */
  function mayRun(animation: object) {
    if (isNextAnimationAllowed) {
      isNextAnimationAllowed = false
      allowedAnimation = animation
      // Reanimated asks several times, one directly after the other, before it starts an animation. Each time, the
      // answer must be the same.
      queueMicrotask(() => {
        allowedAnimation = null
      })
    }
    return animation === allowedAnimation
  }

  /**
   * Makes Reanimated ask `mayRun` before each animation. In browsers it ignores custom animation functions, but it
   * reads the animation's `reduceMotionV` every time. With `ReduceMotion.Always`, it skips the animation.
   * (A duration of 0 would not do: Reanimated animates a copy of the disappearing view, which then may never be
   * removed.)
   */
  function runOnlyIfAllowed<Animation extends object>(animation: Animation) {
    return Object.defineProperty(animation, 'reduceMotionV', {
      get: () => (mayRun(animation) ? ReduceMotion.System : ReduceMotion.Always),
    })
  }

  return {
    entering: runOnlyIfAllowed(ZoomIn.duration(ZOOM_MS)),
    exiting: runOnlyIfAllowed(ZoomOut.duration(ZOOM_MS)),
    trigger: () => {
      isNextAnimationAllowed = true
    },
  }
}
