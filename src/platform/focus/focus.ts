// Moves the focus for learners who use a keyboard or a screen reader. When the focused element disappears, is covered
// or disabled, the browser focuses nothing. Then:
// - An element that had the focus before gets it back as soon as the learner returns to it, for example when the screen
//   in front of it closes.
// - Otherwise, the title of the next content that appears gets the focus. Screen readers then read it.

const GROUPS = '[role=group][aria-label]'
const TITLES = `[role=heading], [role=dialog], ${GROUPS}`

/** Elements that can get the focus back. If text fields did, phones would open their keyboard. */
const CONTROLS = ':not(input, textarea, [tabindex="-1"])'

/** Time for new content to become visible, in ms. Hidden elements can't have the focus. */
const APPEARANCE_MS = 100

/** All controls and titles that have had the focus, the latest one last. */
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
  if (!isStarting) setTimeout(moveFocus, APPEARANCE_MS, changes, hasLostFocus())
}

/** `wasLost`: nothing had the focus after these changes. */
function moveFocus(changes: MutationRecord[], wasLost: boolean) {
  // Parts of the page that have appeared, or that the learner can reach again.
  const newAreas = changes.flatMap(({ type, target, addedNodes }) => (type === 'attributes' ? target : [...addedNodes]))
  if (wasLost && hasLostFocus()) {
    const areasAroundRemoved = changes.flatMap(({ target, removedNodes }) => (removedNodes.length > 0 ? target : []))
    focusFirst([...newAreas, ...areasAroundRemoved], (area) => findLastFocused(area) ?? findIn(area, TITLES))
  } else if (document.activeElement?.matches(TITLES)) {
    // A title has the focus only to be read. So the group of buttons that follows an answer can take it.
    focusFirst(newAreas, (area) => findIn(area, GROUPS))
  }
}

function focusFirst(areas: Node[], findElement: (area: HTMLElement) => HTMLElement | undefined) {
  const reachableAreas = areas.filter((area) => area instanceof HTMLElement).filter(isReachable)
  const element = reachableAreas.map(findElement).find((found) => found)
  if (element?.matches(TITLES)) element.setAttribute('tabindex', '-1') // otherwise, it can't have the focus
  element?.focus({ preventScroll: true })
}

const findLastFocused = (area: HTMLElement) =>
  visited.findLast((element) => isReachable(element) && area.contains(element))

const findIn = (area: HTMLElement, selector: string) =>
  area.matches(selector) ? area : [...area.querySelectorAll<HTMLElement>(selector)].find(isReachable)

document.addEventListener('focusin', ({ target }) => {
  const focused = target as HTMLElement
  if (!focused.matches(`${CONTROLS}, ${TITLES}`)) return
  visited = [...visited.filter((element) => element.isConnected && element !== focused), focused]
})
new MutationObserver(handleChanges).observe(document, {
  subtree: true,
  childList: true,
  attributeFilter: ['inert', 'disabled'],
})
