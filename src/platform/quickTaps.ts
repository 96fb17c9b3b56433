/** People who tap again and again pause less than this. */
const QUICK_TAP_MS = 350
/** A finger that taps again and again strays less than this. */
const REACH = 24
/** What the Tab key stops at: not the rows of a wheel, which come under the finger one after the other. */
const CONTROLS = ':is([tabindex], button, a, input, textarea):not([tabindex="-1"])'
/** What works only by being held takes no harm from a stray tap, and a hold is always meant. */
const HELD = '[data-held]'

/** What the first of the taps has hit. */
let meant: Element | null = null
let latest: MouseEvent | undefined

const isNextOne = ({ x, y, timeStamp }: MouseEvent) =>
  !!latest && timeStamp < latest.timeStamp + QUICK_TAP_MS && Math.hypot(x - latest.x, y - latest.y) < REACH

/** In a browser: quick taps are all meant for what the first of them has hit, not for what has come there since. */
function keepToFirst(event: MouseEvent) {
  const isClick = event.type === 'click'
  if (isClick && event.detail === 0) return // a key, or a screen reader
  const hit = (event.target as Element).closest(CONTROLS)
  const isNext = isNextOne(event)
  // A drag has no click: the next one may begin on something else.
  if (isNext || isClick) latest = event
  if (!isNext || hit?.matches(HELD)) meant = hit
  else if (hit !== meant) {
    event.stopPropagation()
    event.preventDefault()
  }
}

window.addEventListener('pointerdown', keepToFirst, { capture: true })
window.addEventListener('click', keepToFirst, { capture: true })
