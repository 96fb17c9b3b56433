// Moves the focus for learners who use a keyboard or a screen reader. When the focused element disappears, is covered
// or disabled, the browser focuses nothing. Then:
// - An element that had the focus before gets it back as soon as the learner returns to it, for example when the screen
//   in front of it closes.
// - Otherwise, the title of the next content that appears gets the focus. Screen readers then read it.

const TITLES = '[role=heading], [role=group][aria-label], [role=dialog]'

/** Time for new content to become visible, in ms. Hidden elements can't have the focus. */
const APPEARANCE_MS = 100

/** All buttons and titles that have had the focus, the latest one last. */
let visited: HTMLElement[] = []

const isReachable = (element: Element) =>
  element.isConnected && !element.closest('[inert], [aria-hidden=true], :disabled') && !isFadingOut(element)

/** Returns true if the element is part of a copy that Reanimated shows while the removed original is animated out. */
function isFadingOut(element: Element | null): boolean {
  return !!element && ('isDummy' in element || isFadingOut(element.parentElement))
}

function hasLostFocus() {
  const { activeElement, body } = document
  return !activeElement || activeElement === body || !isReachable(activeElement)
}

function handleChanges(changes: MutationRecord[]) {
  const isStarting = !navigator.userActivation?.hasBeenActive
  if (!isStarting && hasLostFocus()) setTimeout(moveFocus, APPEARANCE_MS, changes.flatMap(findNewAreas))
}

/** Returns the parts of the page that have appeared, or that the learner can reach again. */
function findNewAreas({ type, target, addedNodes, removedNodes }: MutationRecord) {
  const hasSheetClosed = target === document.body && removedNodes.length > 0
  const areas = type === 'attributes' || hasSheetClosed ? [target] : [...addedNodes]
  return areas.filter((area) => area instanceof HTMLElement)
}

function moveFocus(newAreas: HTMLElement[]) {
  if (!hasLostFocus()) return
  const areas = newAreas.filter(isReachable)
  const lastFocused = visited.findLast(
    (element) => isReachable(element) && areas.some((area) => area.contains(element)),
  )
  if (lastFocused) return lastFocused.focus({ preventScroll: true })
  const title = areas.map(findTitle).find((title) => title)
  title?.setAttribute('tabindex', '-1') // otherwise, it can't have the focus
  title?.focus({ preventScroll: true })
}

const findTitle = (area: HTMLElement) =>
  area.matches(TITLES) ? area : [...area.querySelectorAll<HTMLElement>(TITLES)].find(isReachable)

document.addEventListener('focusin', ({ target }) => {
  const focused = target as HTMLElement
  if (focused.matches('input, textarea')) return // if these got the focus back, phones would open their keyboard
  visited = [...visited.filter((element) => element.isConnected && element !== focused), focused]
})
new MutationObserver(handleChanges).observe(document, {
  subtree: true,
  childList: true,
  attributeFilter: ['inert', 'disabled'],
})
