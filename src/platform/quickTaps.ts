/** The longest pause between quick taps, in ms. */
const QUICK_TAP_MS = 350
/** The longest distance between quick taps, in pixels. */
const REACH = 24
/**
 * Controls that the Tab key reaches. This leaves out the rows of a wheel, which move under the finger one after the
 * other.
 */
const CONTROLS = ':is([tabindex], button, a, input, textarea):not([tabindex="-1"])'
/** Controls that only react while they are held. They ignore a single tap, and a hold is always intended. */
const HELD = '[data-held]'

/** The control that the first of the quick taps has hit. */
let meant: Element | null = null
let latest: MouseEvent | undefined

const isNextOne = ({ x, y, timeStamp }: MouseEvent) =>
  !!latest && timeStamp < latest.timeStamp + QUICK_TAP_MS && Math.hypot(x - latest.x, y - latest.y) < REACH

/**
 * Ignores quick taps that hit another control than the first of them: it has probably just appeared under the finger.
 */
function keepToFirst(event: MouseEvent) {
  const isClick = event.type === 'click'
  if (isClick && event.detail === 0) return // from a key or a screen reader
  const hit = (event.target as Element).closest(CONTROLS)
  const isNext = isNextOne(event)
  // A first `pointerdown` does not count as a tap: it may start a drag, and a tap on another control may follow at
  // once.
  if (isNext || isClick) latest = event
  if (!isNext || hit?.matches(HELD)) meant = hit
  else if (hit !== meant) {
    event.stopPropagation()
    event.preventDefault()
  }
}

window.addEventListener('pointerdown', keepToFirst, { capture: true })
window.addEventListener('click', keepToFirst, { capture: true })
