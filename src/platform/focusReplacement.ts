// When the focused element is replaced, as by the next question, moves the focus to the new content. Otherwise, screen
// readers would not read the new content, and the Tab key would start again at the top of the page.

import { focusArea, hasLostFocus, isFadingOut, isReachable, titleOf } from './focusReturn'

/** Time for the new content to show its title, or to take the focus by itself. */
const REPLACEMENT_MS = 500

type Focus = {
  element: HTMLElement
  /** The ancestors of `element` that are not controls, the innermost one first. */
  areasAround: HTMLElement[]
  /** The title of the innermost area that had one when `element` got the focus. */
  title?: string | null
}

let latestFocus: Focus | undefined
let isWaiting = false

const findTitledArea = (areas: HTMLElement[]) => areas.find((area) => isReachable(area) && titleOf(area))

function rememberFocus({ target }: FocusEvent) {
  const element = target as HTMLElement
  const areasAround: HTMLElement[] = []
  for (let area = element.parentElement; area && !area.matches('main, body'); area = area.parentElement)
    if (area.tabIndex < 0) areasAround.push(area)
  const titledArea = findTitledArea(areasAround)
  latestFocus = { element, areasAround, title: titledArea && titleOf(titledArea) }
}

function focusReplacement() {
  isWaiting = false
  if (!latestFocus || !hasLostFocus()) return
  const { element, areasAround, title } = latestFocus
  const area = findTitledArea(areasAround)
  if (!area) return
  const isRemoved = !element.isConnected || isFadingOut(element)
  // A button that is only disabled stays on the page. It may work on the same content, or already belong to the next.
  const hasNewTitle = titleOf(area) !== title
  if (isRemoved || hasNewTitle) focusArea(area)
}

document.addEventListener('focusin', rememberFocus)
new MutationObserver(() => {
  if (isWaiting || !hasLostFocus()) return
  isWaiting = true
  setTimeout(focusReplacement, REPLACEMENT_MS)
}).observe(document, { subtree: true, childList: true })
