// When a covered or disabled area becomes reachable again, returns the focus to the element that had it, as phones
// do. Otherwise, a learner who uses the keyboard would have to start again at the top of the page.

/** All elements that have had the focus, the latest one last. */
let visited: HTMLElement[] = []
let usesKeyboard = false
/** An area without a title that has the focus. It loses the focus as soon as an area with a title appears. */
let untitledArea: HTMLElement | undefined
/** An area that has the focus and is named by a heading. It loses the focus when the heading disappears. */
let titledArea: { area: HTMLElement; heading: HTMLElement } | undefined
let newestScreen: HTMLElement | undefined

export const isReachable = (element: HTMLElement) =>
  element.isConnected && !element.closest('[inert]') && !isFadingOut(element)

/** Returns true if the element is part of a copy that Reanimated shows while the removed original is animated out. */
export function isFadingOut(element: Element) {
  for (let around: Element | null = element; around; around = around.parentElement) {
    if ('isDummy' in around) return true
  }
  return false
}

const isNoFocusTarget = (element: Element | null) => !element || element === document.body || isFadingOut(element)

export function hasLostFocus() {
  const current = document.activeElement
  return (
    usesKeyboard &&
    (isNoFocusTarget(current) ||
      current === untitledArea ||
      (current === titledArea?.area && !isReachable(titledArea.heading)) ||
      !!current?.closest('[inert], [aria-hidden=true], :disabled'))
  )
}

/**
 * Focuses the element that last had the focus inside the changed elements. If there is none, focuses a changed area,
 * preferably one with a title.
 */
function returnFocus(changes: MutationRecord[]) {
  if (!hasLostFocus()) return
  const lastFocused = visited.findLast(isReachable)
  const changedElements = changes
    .map(({ target }) => target as HTMLElement)
    // A button that was disabled while it worked gets the focus back only if no other element has had it since.
    .filter((element) => (element instanceof HTMLButtonElement ? element === lastFocused : isReachable(element)))
  const lastFocusedInside = visited.findLast(
    (element) => isReachable(element) && changedElements.some((changed) => changed.contains(element)),
  )
  if (lastFocusedInside) return lastFocusedInside.focus({ preventScroll: true })
  // Use only areas that contain controls, not the controls themselves.
  const changedAreas = changedElements.filter(({ tabIndex }) => tabIndex < 0)
  const area = changedAreas.find(titleOf) ?? changedAreas[0]
  if (!area || visited.length === 0) return
  // Don't move the focus from one area without a title to another.
  if (titleOf(area) || document.activeElement !== untitledArea) focusArea(area)
}

function findHeading(area: HTMLElement) {
  const headings = [...area.querySelectorAll<HTMLElement>('h1, h2, [role=heading]')]
  return headings.find((element) => element.closest('[inert]') === area.closest('[inert]') && !isFadingOut(element))
}

export function titleOf(area: HTMLElement) {
  const heading = findHeading(area)
  return area.ariaLabel ?? heading?.ariaLabel ?? heading?.textContent
}

/** Moves the focus to a new screen or overlay. If its content is still loading, waits until it has a title. */
export function focusNewScreen(screen: HTMLElement) {
  newestScreen = screen
  const canStopWaiting = () => titleOf(screen) || !hasLostFocus()
  function focusIfLost() {
    if (!screen.inert && hasLostFocus()) focusArea(screen)
  }
  if (canStopWaiting()) return focusIfLost()
  const observer = new MutationObserver(() => {
    if (!canStopWaiting()) return
    observer.disconnect()
    focusIfLost()
  })
  observer.observe(screen, { subtree: true, childList: true })
}

/** Moves the focus to new content, even if the element that had the focus stays on the page. */
export function focusNextContent(content: HTMLElement) {
  if (!isReachable(content)) {
    // A loading screen covers the content. When it closes, the controls beside the content must not get the focus back.
    visited = visited.filter((element) => !content.parentElement?.contains(element))
    return
  }
  if (usesKeyboard) (document.activeElement as HTMLElement | null)?.blur()
  focusNewScreen(content)
}

/** Gives an area the focus. Screen readers then read its title, and the Tab key leads to its first control. */
export function focusArea(area: HTMLElement) {
  const title = titleOf(area)
  untitledArea = title ? undefined : area
  const heading = area.ariaLabel ? undefined : findHeading(area)
  titledArea = heading && { area, heading }
  const temporaryAttributes = {
    tabindex: '-1',
    ...(!area.role && { role: 'group' }),
    ...(title && !area.ariaLabel && { 'aria-label': title }),
  }
  for (const [name, value] of Object.entries(temporaryAttributes)) area.setAttribute(name, value)
  area.style.outline = 'none'
  area.focus({ preventScroll: true })
  visited = visited.filter((element) => element !== area)
  const leave = () => {
    for (const name of Object.keys(temporaryAttributes)) area.removeAttribute(name)
    area.style.outline = ''
  }
  area.addEventListener('blur', leave, { once: true })
}

/** Screen readers count as a keyboard. `screenReaderPress` creates the `pointerdown` for their presses. */
function noteInputDevice({ type, isTrusted }: Event) {
  usesKeyboard = type === 'keydown' || !isTrusted
}
document.addEventListener('keydown', noteInputDevice, { capture: true })
document.addEventListener('pointerdown', noteInputDevice, { capture: true })
// `detail` is the number of clicks in a row. It is 0 if a key or a screen reader has caused the click.
document.addEventListener('click', ({ detail }) => (usesKeyboard ||= detail === 0), { capture: true })
document.addEventListener('focusin', ({ target }) => {
  visited = [...visited.filter((element) => element.isConnected && element !== target), target as HTMLElement]
})
new MutationObserver(returnFocus).observe(document, {
  subtree: true,
  attributeFilter: ['inert', 'disabled'],
})

/**
 * A sheet returns the focus when it closes, unless one of its fields took the focus before the sheet could remember
 * where it was. This covers that case.
 */
function returnFocusFromSheet(changes: MutationRecord[]) {
  const hasRemovedNodes = changes.some(({ removedNodes }) => removedNodes.length > 0)
  if (!hasRemovedNodes || !usesKeyboard || !isNoFocusTarget(document.activeElement)) return
  const lastFocused = visited.findLast(isReachable)
  if (lastFocused) lastFocused.focus({ preventScroll: true })
  // The sheet has opened another screen, and still had the focus when that screen appeared.
  else if (newestScreen && isReachable(newestScreen)) focusArea(newestScreen)
}
new MutationObserver(returnFocusFromSheet).observe(document.body, { childList: true })
