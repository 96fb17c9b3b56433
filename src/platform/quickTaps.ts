import { notePress } from './pressTime'

/** The longest pause between quick taps, in ms. */
const QUICK_TAP_MS = 350
/** The longest distance between quick taps, in pixels. */
const QUICK_TAP_DISTANCE = 24
/**
 * Controls that the Tab key reaches. This leaves out the rows of a wheel, which move under the finger one after the
 * other.
 */
const CONTROLS = ':is([tabindex], button, a, input, textarea):not([tabindex="-1"])'
/** Controls that work only while they are held. A tap by mistake does no harm there, and a hold is always intended. */
const HOLD_CONTROLS = '[data-held]'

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
  const isClick = event.type === 'click'
  if (isClick && event.detail === 0) return // from a key or a screen reader
  const target = (event.target as Element).closest(CONTROLS)
  const isQuick = isQuickTap(event)
  // A first `pointerdown` does not count as a tap: it may start a drag, and a tap on another control may follow at
  // once.
  if (isQuick || isClick) lastTap = event
  const isIntended = !isQuick || target?.matches(HOLD_CONTROLS)
  if (isIntended) firstTarget = target
  else if (target !== firstTarget) {
    event.stopPropagation()
    event.preventDefault()
  }
}

window.addEventListener('pointerdown', ignoreOtherTargets, { capture: true })
window.addEventListener('click', ignoreOtherTargets, { capture: true })
// Buttons react to `click`, gestures to the pointer and to keys. A busy browser may send the `click` of a first tap
// after the `pointerdown` of a second one.
for (const type of ['pointerdown', 'keydown', 'click']) {
  window.addEventListener(type, ({ timeStamp }) => notePress(timeStamp), { capture: true })
}
