import { useState } from 'react'
import {
  type EntryAnimationsValues,
  type ExitAnimationsValues,
  type LayoutAnimation,
  makeMutable,
  type SharedValue,
  ZoomIn,
  ZoomOut,
} from 'react-native-reanimated'

const ZOOM_MS = 200

// `build` returns a function whose type asks for the values of an entering and an exiting animation at once.
type Zoom = (values: EntryAnimationsValues | ExitAnimationsValues) => LayoutAnimation

/**
 * Returns animations for a view that appears and disappears. After each call of `trigger`, the view zooms in or out
 * once. Otherwise it appears and disappears without an animation.
 */
export function useGatedZoomAnimation() {
  const [animation] = useState(createGatedZoom)
  return animation
}

function createGatedZoom() {
  const isTriggered = makeMutable(false)
  const zoomIn = ZoomIn.duration(ZOOM_MS).build() as Zoom
  const zoomOut = ZoomOut.duration(ZOOM_MS).build() as Zoom
  return {
    entering(values: EntryAnimationsValues) {
      'worklet'
      return consumeTrigger(isTriggered) ? zoomIn(values) : noAnimation()
    },
    exiting(values: ExitAnimationsValues) {
      'worklet'
      return consumeTrigger(isTriggered) ? zoomOut(values) : noAnimation()
    },
    trigger: () => isTriggered.set(true),
  }
}

function noAnimation(): LayoutAnimation {
  'worklet'
  return { initialValues: {}, animations: {} }
}

/** Returns true once after each call of `trigger`. */
function consumeTrigger(isTriggered: SharedValue<boolean>) {
  'worklet'
  const wasTriggered = isTriggered.get()
  isTriggered.set(false)
  return wasTriggered
}
