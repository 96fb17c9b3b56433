// When a covered or disabled area becomes reachable again, returns the focus to the element that had it, as phones
// do. When the focused element is replaced, moves the focus to the new content. Otherwise, a learner who uses the
// keyboard would have to start again at the top of the page, and a screen reader would not read the new content.

/** All elements that have had the focus, the latest one last. */
let visited: HTMLElement[] = []
let usesKeyboard = false
/** An area without a title that has the focus. It loses the focus as soon as an area with a title appears. */
let untitledArea: HTMLElement | undefined
let newestScreen: HTMLElement | undefined
/**
 * The element or area that got the focus last. `viewsAround` has its ancestors, the innermost one first, and `title` is
 * the nearest title at that time.
 */
let latestFocus: { element: HTMLElement; viewsAround: HTMLElement[]; title?: string | null } | undefined

const isReachable = (element: HTMLElement) =>
  element.isConnected && !element.closest('[inert]') && !isFadingOut(element)

/** Returns true if the element is part of a copy that Reanimated shows while the removed original is animated out. */
function isFadingOut(element: Element) {
  for (let around: Element | null = element; around; around = around.parentElement) {
    if ('isDummy' in around) return true
  }
  return false
}

const isNoFocusTarget = (element: Element | null) => !element || element === document.body || isFadingOut(element)

function hasLostFocus() {
  const current = document.activeElement
  return (
    usesKeyboard &&
    (isNoFocusTarget(current) ||
      current === untitledArea ||
      !!current?.closest('[inert], [aria-hidden=true], :disabled'))
  )
}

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
  const isNoBetter = !titleOf(area) && document.activeElement === untitledArea
  if (!isNoBetter) focusArea(area)
}

function titleOf(area: HTMLElement) {
  const titles = [...area.querySelectorAll<HTMLElement>('h1, h2, [role=heading]')]
  const title = titles.find(
    (element) => element.closest('[inert]') === area.closest('[inert]') && !isFadingOut(element),
  )
  return area.ariaLabel ?? title?.ariaLabel ?? title?.textContent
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

/** Gives an area the focus. Screen readers then read its title, and the Tab key leads to its first control. */
function focusArea(area: HTMLElement) {
  const title = titleOf(area)
  untitledArea = title ? undefined : area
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

const findTitledView = (views: HTMLElement[]) => views.find((view) => isReachable(view) && titleOf(view))

function noteFocus({ target }: FocusEvent) {
  const element = target as HTMLElement
  visited = [...visited.filter((other) => other.isConnected && other !== element), element]
  const viewsAround: HTMLElement[] = []
  for (let view = element.parentElement; view && !view.matches('main, body'); view = view.parentElement)
    viewsAround.push(view)
  const titledView = findTitledView(viewsAround)
  latestFocus = { element, viewsAround, title: titledView && titleOf(titledView) }
}

/**
 * Moves the focus to the content that has replaced the focused element, such as the next question. A button that is
 * only disabled stays on the page, so a new title shows that the content around it has changed.
 */
function focusReplacement() {
  if (!latestFocus || !hasLostFocus()) return
  const { element, viewsAround, title } = latestFocus
  const view = findTitledView(viewsAround)
  if (!view) return
  const isReplaced = !element.isConnected || isFadingOut(element) || titleOf(view) !== title
  if (isReplaced) focusArea(view)
}

/** Screen readers count as a keyboard. `screenReaderPress` creates the `pointerdown` for their presses. */
function noteInputDevice({ type, isTrusted }: Event) {
  usesKeyboard = type === 'keydown' || !isTrusted
}
document.addEventListener('keydown', noteInputDevice, { capture: true })
document.addEventListener('pointerdown', noteInputDevice, { capture: true })
document.addEventListener('focusin', noteFocus)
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

/** Time for the new content to show its title, or to take the focus by itself. */
const REPLACEMENT_MS = 500
let replacementTimer: number | undefined

function awaitReplacement() {
  if (replacementTimer || !hasLostFocus()) return
  replacementTimer = window.setTimeout(() => {
    replacementTimer = undefined
    focusReplacement()
  }, REPLACEMENT_MS)
}
new MutationObserver(awaitReplacement).observe(document, { subtree: true, childList: true })
