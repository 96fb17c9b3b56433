import type { ComponentRef } from 'react'
import { Dimensions, type View } from 'react-native'

export type VisualizerLayout = {
  /** How far its middle lies below the middle of the window. */
  y: number
  width: number
  height: number
}

type Side = 'home' | 'session'

type ViewRef = ComponentRef<typeof View> | null
const views: Partial<Record<Side, ViewRef>> = {}

/** For the `ref` of the view around the tutor: the transition between the two screens carries it from one to the other. */
export const visualizerOn = {
  home: (view: ViewRef) => {
    views.home = view
  },
  session: (view: ViewRef) => {
    views.session = view
  },
}

/** Where the tutor stands on a screen; nothing while it isn't drawn there. */
export function measureVisualizer(side: Side) {
  const view = views[side]
  if (!view) return Promise.resolve(undefined)
  return new Promise<VisualizerLayout | undefined>((resolve) =>
    view.measureInWindow((_x, top, width, height) => {
      const y = top + height / 2 - Dimensions.get('window').height / 2
      resolve(width > 0 && height > 0 ? { y, width, height } : undefined)
    }),
  )
}
