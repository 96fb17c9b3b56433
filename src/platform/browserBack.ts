import { canPressBack, pressBack, QUICK_PRESS_MS } from './backHandlers'

/**
 * The number of history entries that the app adds after its first one. There are several, because Back may be pressed
 * again before a busy browser has gone forward.
 */
const ADDED_ENTRY_COUNT = 3

/**
 * Lets the app decide what the browser's Back button does.
 * A page can't cancel Back. It can only go forward again afterwards. So the first touch adds `ADDED_ENTRY_COUNT` history
 * entries, and the app always returns to the last one. They are added on a touch, because Back skips entries that a
 * page has added without one, and would leave the app.
 * The router adds no history entries: its screens are stored in `screens`.
 */
function watchHistory() {
  const { pushState, replaceState, go } = window.history
  /**
   * The page around the app's frame, if there is one (on desktops). The frame's own history entries would be useless
   * after a reload.
   */
  const page = window.parent
  /** Returns the index of the current history entry: 0 for the app's first one, `ADDED_ENTRY_COUNT` for the last one. */
  const readEntryIndex = (): number => page.history.state?.height ?? 0
  /** The index before the browser's latest step, by which `handlePop` recognises the direction of the step. */
  let entryIndex = readEntryIndex()
  /** The router's screens. The last one is visible. */
  const screens: { state?: object; url?: string | URL | null }[] = window.history.state?.screens ?? [{}]

  function saveScreens() {
    const screen = screens.at(-1)
    replaceState.call(window.history, { ...screen?.state, screens, height: readEntryIndex() }, '', screen?.url)
  }
  window.history.pushState = (state, _, url) => {
    if (entryIndex === 0) addEntries() // the learner opened a screen with a key, so there was no touch yet
    screens.push({ state, url })
    saveScreens()
  }
  window.history.replaceState = (state, _, url) => {
    screens.splice(-1, 1, { state, url })
    saveScreens()
  }
  window.history.go = (steps = 0) => {
    if (steps < 0) screens.splice(steps) // removes the last screens
    saveScreens()
    window.dispatchEvent(new PopStateEvent('popstate')) // lets the router read the new URL
  }

  function addEntries() {
    while (readEntryIndex() < ADDED_ENTRY_COUNT)
      pushState.call(page.history, { ...page.history.state, height: readEntryIndex() + 1 }, '')
    entryIndex = ADDED_ENTRY_COUNT
  }
  // Listen to both: a drag causes no click, and a screen reader causes nothing but a click. Don't listen to keys,
  // because some of them mean Back.
  window.addEventListener('pointerup', addEntries, { capture: true })
  window.addEventListener('click', addEntries, { capture: true })

  function handlePop(event: PopStateEvent) {
    const isSentByApp = !event.isTrusted
    if (isSentByApp) return
    event.stopImmediatePropagation()
    const previousEntryIndex = entryIndex
    entryIndex = readEntryIndex()
    if (entryIndex < previousEntryIndex) handleBack(event.timeStamp)
    else handleForward()
  }
  page.addEventListener('popstate', handlePop, { capture: true })

  /** The time stamp of the latest press of Back, in ms. */
  let pressedAt = Number.NEGATIVE_INFINITY
  /**
   * True between a press and the step forward that follows it. The app's handler runs only after that step. If it ran
   * earlier, it would delay the step, and Firefox would cancel a delayed step at the next press.
   */
  let isPressWaiting = false

  function handleBack(timeStamp: number) {
    const isQuick = timeStamp < pressedAt + QUICK_PRESS_MS
    pressedAt = timeStamp
    const hasHandler = canPressBack()
    if (!isQuick) isPressWaiting = hasHandler
    if (hasHandler) return goToLastEntry()

    const previousScreen = findPreviousScreen()
    if (previousScreen >= 0) window.history.go(previousScreen + 1 - screens.length)
    else if (!isQuick) return leaveApp()
    goToLastEntry()
  }

  function handleForward() {
    saveScreens()
    if (!isPressWaiting) return
    isPressWaiting = false
    pressBack()
  }

  const goToLastEntry = () => go.call(page.history, ADDED_ENTRY_COUNT - readEntryIndex())

  /**
   * Returns the index of the previous screen, or -1. After a reload the router does not know earlier screens, so a close
   * button adds the previous screen again. Skips such copies by looking for another URL.
   */
  const findPreviousScreen = () => screens.findLastIndex(({ url }) => url !== screens.at(-1)?.url)

  /**
   * Goes to the page before the app. If the tab has none, goes to the app's first entry: the next press then closes the
   * tab.
   */
  function leaveApp() {
    const stepsToFirstEntry = -readEntryIndex()
    const isFirstPageOfTab = page.history.length === ADDED_ENTRY_COUNT + 1
    const stopAtFirstEntry = isFirstPageOfTab && stepsToFirstEntry !== 0 // `go(0)` would reload the page
    entryIndex = 0 // the index if the learner comes back with Forward
    go.call(page.history, stopAtFirstEntry ? stepsToFirstEntry : stepsToFirstEntry - 1)
  }
}

if (typeof window !== 'undefined') watchHistory()
