import { noteTap } from './doubleTap'

// Notes the taps in browsers. Gestures react to the pointer, and buttons to `click`. A busy browser may send the `click`
// of a first tap after the `pointerdown` of a second one, so this needs both.

window.addEventListener('pointerdown', noteTap, { capture: true })
window.addEventListener('click', (event) => noteTap(event.detail > 0 ? event : undefined), { capture: true })
window.addEventListener('keydown', () => noteTap(undefined), { capture: true })
