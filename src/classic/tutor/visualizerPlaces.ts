import { type ComponentRef, createRef, type RefObject } from 'react'
import { Dimensions, type View } from 'react-native'

export const BRIMO_SIZE = { HOME: 250, SESSION: 300 } as const

type ViewRef = RefObject<ComponentRef<typeof View> | null>

// The views around the tutor: the transition between the two screens carries it from one to the other.
export const homeVisualizer: ViewRef = createRef()
export const sessionVisualizer: ViewRef = createRef()

type VisualizerLayout = {
  /** How far its middle lies below the middle of the window. */
  y: number
  width: number
}

/** Where the tutor stands; nothing while it isn't drawn there. */
export function measureVisualizer({ current: view }: ViewRef) {
  if (!view) return Promise.resolve(undefined)
  return new Promise<VisualizerLayout | undefined>((resolve) =>
    view.measureInWindow((_x, top, width, height) => {
      const y = top + height / 2 - Dimensions.get('window').height / 2
      resolve(width > 0 && height > 0 ? { y, width } : undefined)
    }),
  )
}
