import { useState } from 'react'
import { ReduceMotion, ZoomIn, ZoomOut } from 'react-native-reanimated'

const DURATION = 200

/** Zooms a view in or out only if `trigger` was called before; one call arms one animation, whichever runs first. */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

/**
 * Own animation functions do not run in the browser, but a preset is asked whether it may move when its view comes or
 * goes. (With no duration in place of that, the copy that the library animates on its way out may stay for good.)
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
          // It is asked more than once while the change is drawn.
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
