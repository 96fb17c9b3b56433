import { router } from 'expo-router'
import { canPressBack, pressBack, QUICK_PRESS_MS } from './backHandlers'

// Makes the browser's Back button work like Android's: it closes what is open, or returns to the previous screen.
//
// A page can't cancel Back. It can only go forward again afterwards. So the first touch adds history entries, and the
// app always returns to the last one. They are added on a touch, because Back skips entries that a page has added
// without one.

/** There are several entries, because Back may be pressed again before a busy browser has gone forward. */
const ADDED_ENTRY_COUNT = 3

const { pushState, replaceState, go } = window.history
/** The page around the app's frame, if there is one (on desktops). A reload would not keep the frame's own entries. */
const page = window.parent

/** Returns the index of the current history entry: 0 for the app's first one, `ADDED_ENTRY_COUNT` for the last one. */
const readEntryIndex = (): number => page.history.state?.entryIndex ?? 0
/** The index before the browser's latest step. It shows the direction of the step. */
let entryIndex = readEntryIndex()

function addEntries() {
  while (readEntryIndex() < ADDED_ENTRY_COUNT)
    pushState.call(page.history, { ...page.history.state, entryIndex: readEntryIndex() + 1 }, '')
  entryIndex = ADDED_ENTRY_COUNT
}
// Listen to both: a drag causes no click, and a screen reader causes nothing but a click. Don't listen to keys,
// because some of them mean Back.
window.addEventListener('pointerup', addEntries, { capture: true })
window.addEventListener('click', addEntries, { capture: true })

// The router's screens get no history entries of their own. They only change the URL of the current one.
window.history.replaceState = (state, _, url) =>
  replaceState.call(window.history, { ...state, entryIndex: window.history.state?.entryIndex }, '', url)
window.history.pushState = (state, _, url) => {
  addEntries() // the learner may have opened the screen with a key
  window.history.replaceState(state, '', url)
}
window.history.go = () => void window.dispatchEvent(new PopStateEvent('popstate')) // the router waits for this event

let pressedAt = Number.NEGATIVE_INFINITY
let isPressWaiting = false

function handleStep(event: PopStateEvent) {
  if (!event.isTrusted) return // sent by `window.history.go`
  event.stopImmediatePropagation()
  const isBack = readEntryIndex() < entryIndex
  entryIndex = readEntryIndex()
  if (isBack) {
    if (event.timeStamp > pressedAt + QUICK_PRESS_MS) isPressWaiting = true
    pressedAt = event.timeStamp
    go.call(page.history, ADDED_ENTRY_COUNT - entryIndex)
  } else if (isPressWaiting) {
    // Wait until the browser has gone forward: Firefox would cancel a delayed step at the next press.
    isPressWaiting = false
    if (canPressBack()) pressBack()
    else if (router.canGoBack()) router.back()
    else leaveApp()
  }
}
page.addEventListener('popstate', handleStep, { capture: true })

/**
 * Goes to the page before the app. If the tab has none, goes to the app's first entry: the next press then closes the
 * tab.
 */
function leaveApp() {
  const isFirstPageOfTab = page.history.length === ADDED_ENTRY_COUNT + 1
  entryIndex = 0
  go.call(page.history, isFirstPageOfTab ? -ADDED_ENTRY_COUNT : -ADDED_ENTRY_COUNT - 1)
}
