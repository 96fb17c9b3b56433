import { useState } from 'react'
import { ZoomIn, ZoomOut } from 'react-native-reanimated'

const DURATION = 200

/** Zooms a view in or out only if `trigger` was called before; one call arms one animation, whichever runs first. */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

/** Own animation functions do not run in the browser, but a preset's duration is read only when its view comes or goes. */
function createGatedZoom() {
  let armed = false
  let running: object | null = null

  function gated<Preset extends object>(preset: Preset) {
    return Object.defineProperty(preset, 'durationV', {
      get() {
        if (armed) {
          armed = false
          running = preset
          // The duration is read more than once while the change is drawn.
          queueMicrotask(() => {
            running = null
          })
        }
        return running === preset ? DURATION : 0
      },
    })
  }

  return {
    entering: gated(new ZoomIn()),
    exiting: gated(new ZoomOut()),
    trigger: () => {
      armed = true
    },
  }
}
