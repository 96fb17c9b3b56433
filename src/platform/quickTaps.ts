/** People who tap again and again pause less than this. */
export const QUICK_TAP_MS = 350
/** A finger that taps again and again strays less than this. */
const REACH = 24
const CONTROLS = '[tabindex], button, a, input, textarea'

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
  if (!isNext) meant = hit
  else if (hit !== meant) {
    event.stopPropagation()
    event.preventDefault()
    cover(event)
  }
}

/** A test taps sooner than anybody would: it waits while something covers the place. */
function cover({ target, x, y }: MouseEvent) {
  const shield = document.createElement('div')
  shield.style.cssText = `position: fixed; left: ${x - REACH}px; top: ${y - REACH}px; padding: ${REACH}px; z-index: 99999`
  const layer = (target as Element).closest('dialog') ?? document.body
  layer.append(shield)
  setTimeout(() => shield.remove(), QUICK_TAP_MS)
}

if (typeof document !== 'undefined') {
  window.addEventListener('pointerdown', keepToFirst, { capture: true })
  window.addEventListener('click', keepToFirst, { capture: true })
}
