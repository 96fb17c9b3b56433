import { ignoreNextClick } from './ignoreNextClick'

/** A mouse that moves further than this while it is pressed, in pixels, drags. */
const DRAG_DISTANCE = 10

// Ignores the click after a drag with the mouse. Gestures capture the pointer, so browsers click the button on which the
// drag began, wherever it ends. A finger that drags causes no click.

let mousePress: PointerEvent | undefined

window.addEventListener('pointerdown', handlePointerDown, { capture: true })
window.addEventListener('pointermove', handlePointerMove, { capture: true })

function handlePointerDown(event: PointerEvent) {
  mousePress = event.pointerType === 'mouse' ? event : undefined
}

function handlePointerMove({ pointerId, target, x, y }: PointerEvent) {
  if (!mousePress || Math.hypot(x - mousePress.x, y - mousePress.y) <= DRAG_DISTANCE) return
  // Without a gesture, a press may move: a switch can be slid.
  if (!(target as Element).hasPointerCapture?.(pointerId)) return
  mousePress = undefined
  ignoreNextClick()
}
