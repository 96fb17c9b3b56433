import { notePress } from './pressTime'

/** The longest pause between quick taps, in ms. */
const QUICK_TAP_MS = 350
/** The longest distance between quick taps, in pixels. */
const QUICK_TAP_DISTANCE = 24

/** The control that the first of the quick taps has hit. */
let firstTarget: Element | null = null
let lastTap: MouseEvent | undefined

const isQuickTap = ({ x, y, timeStamp }: MouseEvent) =>
  !!lastTap &&
  timeStamp < lastTap.timeStamp + QUICK_TAP_MS &&
  Math.hypot(x - lastTap.x, y - lastTap.y) < QUICK_TAP_DISTANCE

/**
 * Ignores a quick tap if the first tap hit another control: the new one has probably just appeared under the finger.
 */
function ignoreOtherTargets(event: MouseEvent) {
  if (event.detail === 0) return // from a key or a screen reader
  const target = (event.target as Element).closest('button, a, input, textarea, [tabindex]')
  if (!isQuickTap(event)) firstTarget = target
  lastTap = event
  if (target !== firstTarget) event.stopPropagation()
}

window.addEventListener('click', ignoreOtherTargets, { capture: true })
// Buttons react to `click`, gestures to the pointer and to keys. A busy browser may send the `click` of a first tap
// after the `pointerdown` of a second one.
for (const type of ['pointerdown', 'keydown', 'click']) {
  window.addEventListener(type, ({ timeStamp }) => notePress(timeStamp), { capture: true })
}
