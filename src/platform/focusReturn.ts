// What is uncovered or enabled again gives the focus back to whatever had it there, as it does on phones. In a browser,
// whoever moves by key would start over at the top of the page.

/** The latest last. */
let visited: HTMLElement[] = []
let movesByKey = false
/** Has the focus until there is a place with a title. */
let untitled: HTMLElement | undefined
let latestArrival: HTMLElement | undefined

const isReachable = (element: HTMLElement) =>
  element.isConnected && !element.closest('[inert]') && !isFadingOut(element)

/** What leaves with an animation is still drawn for a while, in a stand-in that the animation library marks so. */
function isFadingOut(element: Element) {
  for (let around: Element | null = element; around; around = around.parentElement) {
    if ('isDummy' in around) return true
  }
  return false
}

const isNowhere = (element: Element | null) => !element || element === document.body || isFadingOut(element)

function hasLostFocus() {
  const current = document.activeElement
  return movesByKey && (isNowhere(current) || current === untitled || !!current?.closest('[inert], [aria-hidden=true]'))
}

function giveBack(changes: MutationRecord[]) {
  if (!hasLostFocus()) return
  const latest = visited.findLast(isReachable)
  const areas = changes
    .map(({ target }) => target as HTMLElement)
    // A button is off while it works, and gets the focus back only if nobody has gone on since.
    .filter((element) => (element instanceof HTMLButtonElement ? element === latest : isReachable(element)))
  const before = visited.findLast((element) => isReachable(element) && areas.some((area) => area.contains(element)))
  // What can have the focus itself is no place to begin in.
  const places = areas.filter(({ tabIndex }) => tabIndex < 0)
  const area = places.find(titleOf) ?? places[0]
  if (before) before.focus({ preventScroll: true })
  else if (area && visited.length > 0 && (titleOf(area) || document.activeElement !== untitled)) startWith(area)
}

function titleOf(area: HTMLElement) {
  const titles = [...area.querySelectorAll<HTMLElement>('h1, h2, [role=heading]')]
  const title = titles.find((element) => element.closest('[inert]') === area.closest('[inert]'))
  return area.ariaLabel ?? title?.ariaLabel ?? title?.textContent
}

/** For a new screen or overlay, which may still have to load what it shows. */
export function arriveAt(screen: HTMLElement) {
  latestArrival = screen
  const isDrawn = () => titleOf(screen) || !hasLostFocus()
  function arrive() {
    if (!screen.inert && hasLostFocus()) startWith(screen)
  }
  if (isDrawn()) return arrive()
  const observer = new MutationObserver(() => {
    if (!isDrawn()) return
    observer.disconnect()
    arrive()
  })
  observer.observe(screen, { subtree: true, childList: true })
}

/** Screen readers tell where one has come to, and the Tab key goes on to the first thing in there. */
function startWith(area: HTMLElement) {
  const title = titleOf(area)
  untitled = title ? undefined : area
  const passing = {
    tabindex: '-1',
    ...(!area.role && { role: 'group' }),
    ...(title && !area.ariaLabel && { 'aria-label': title }),
  }
  for (const [name, value] of Object.entries(passing)) area.setAttribute(name, value)
  area.style.outline = 'none'
  area.focus({ preventScroll: true })
  visited = visited.filter((element) => element !== area)
  const leave = () => {
    for (const name of Object.keys(passing)) area.removeAttribute(name)
    area.style.outline = ''
  }
  area.addEventListener('blur', leave, { once: true })
}

function noteKeys({ type }: Event) {
  movesByKey = type === 'keydown'
}
document.addEventListener('keydown', noteKeys, { capture: true })
document.addEventListener('pointerdown', noteKeys, { capture: true })
document.addEventListener('focusin', ({ target }) => {
  visited = [...visited.filter((element) => element.isConnected && element !== target), target as HTMLElement]
})
new MutationObserver(giveBack).observe(document, {
  subtree: true,
  attributeFilter: ['inert', 'disabled'],
})

/** A sheet gives the focus back by itself, unless a field in it had taken that before the sheet could look who had it. */
function leaveSheet(changes: MutationRecord[]) {
  const isGone = changes.some(({ removedNodes }) => removedNodes.length > 0)
  if (!isGone || !movesByKey || !isNowhere(document.activeElement)) return
  const before = visited.findLast(isReachable)
  if (before) before.focus({ preventScroll: true })
  // The sheet has led to another screen, and still held the focus when that came.
  else if (latestArrival && isReachable(latestArrival)) startWith(latestArrival)
}
new MutationObserver(leaveSheet).observe(document.body, { childList: true })
