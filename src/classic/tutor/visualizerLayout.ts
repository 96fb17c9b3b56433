import { type ComponentRef, createRef, type RefObject } from 'react'
import { Dimensions, type View } from 'react-native'

export const BRIMO_SIZE = { HOME: 250, SESSION: 300 } as const

type ViewRef = RefObject<ComponentRef<typeof View> | null>

// The views that contain the tutor. `SessionTransition` moves the tutor from one to the other.
export const homeVisualizer: ViewRef = createRef()
export const sessionVisualizer: ViewRef = createRef()

type VisualizerLayout = {
  /** Vertical distance from the middle of the window to the middle of the tutor. Positive values are below it. */
  y: number
  width: number
}

/** Measures the tutor's position and width. Returns undefined if the tutor is not visible there. */
export function measureVisualizer({ current: view }: ViewRef) {
  if (!view) return Promise.resolve(undefined)
  return new Promise<VisualizerLayout | undefined>((resolve) =>
    view.measureInWindow((_x, top, width, height) => {
      const y = top + height / 2 - Dimensions.get('window').height / 2
      resolve(width > 0 && height > 0 ? { y, width } : undefined)
    }),
  )
}
