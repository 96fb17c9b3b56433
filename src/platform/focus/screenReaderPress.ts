// When a screen reader presses a control, Firefox sends mouse events without the pointer events that gestures need.
// This adds them.

/** The longest time between a pointer event and the mouse event that belongs to it, in ms. */
const SAME_PRESS_MS = 1000

let lastPointerTime = Number.NEGATIVE_INFINITY

function notePointer({ isTrusted, timeStamp }: Event) {
  if (isTrusted) lastPointerTime = timeStamp
}

function addPointerEvent(event: MouseEvent) {
  if (event.timeStamp < lastPointerTime + SAME_PRESS_MS) return
  const target = event.target as HTMLElement
  // Gestures capture the pointer, but browsers throw an error for one that does not exist.
  target.setPointerCapture = target.releasePointerCapture = () => {}
  target.dispatchEvent(new PointerEvent(event.type.replace('mouse', 'pointer'), event))
  for (const method of ['setPointerCapture', 'releasePointerCapture'] as const) Reflect.deleteProperty(target, method)
}

for (const type of ['pointerdown', 'pointerup', 'pointercancel']) {
  window.addEventListener(type, notePointer, { capture: true })
}
for (const type of ['mousedown', 'mouseup'] as const) {
  window.addEventListener(type, addPointerEvent, { capture: true })
}
