import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const ZOOM_MS = 200

/**
 * Returns animations for a view that appears and disappears. After a call of `trigger`, the view zooms in or out.
 * Otherwise it appears and disappears without an animation.
 */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

/** In browsers, Reanimated ignores custom animation functions, so this switches standard animations on and off. */
function createGatedZoom() {
  const entering = ZoomIn.duration(ZOOM_MS).reduceMotion(ReduceMotion.Always)
  const exiting = ZoomOut.duration(ZOOM_MS).reduceMotion(ReduceMotion.Always)
  function setReduceMotion(reduceMotion: ReduceMotion) {
    entering.reduceMotion(reduceMotion)
    exiting.reduceMotion(reduceMotion)
  }
  return {
    entering,
    exiting,
    trigger() {
      setReduceMotion(ReduceMotion.System)
      setTimeout(() => setReduceMotion(ReduceMotion.Always), ZOOM_MS)
    },
  }
}
