import { canPressBack, pressBack, QUICK_PRESS_MS } from './backHandlers'

/**
 * The number of history entries below the app's own. There are several, because Back may be pressed again before a
 * busy browser has gone forward.
 */
const TOP_HEIGHT = 3

/**
 * Lets the app decide what the browser's Back button does.
 * A page can't cancel Back. It can only go forward again afterwards. So the first touch adds `TOP_HEIGHT` history
 * entries, and the app always returns to the uppermost one. They are added on a touch, because Back skips entries that
 * a page has added without one, and would leave the app.
 * The router adds no history entries: its screens are stored in `screens`.
 */
function watchHistory() {
  const { pushState, replaceState, go } = window.history
  /**
   * The page around the app's frame, if there is one (on desktops). The frame's own history entries would be useless
   * after a reload.
   */
  const page = window.parent
  /** Returns the position among the added entries, from 0 to `TOP_HEIGHT`. Back leads to a lower one. */
  const readHeight = (): number => page.history.state?.height ?? 0
  const screens: { state?: object; url?: string | URL | null }[] = window.history.state?.screens ?? [{}]

  function writeState() {
    const screen = screens.at(-1)
    replaceState.call(window.history, { ...screen?.state, screens, height: readHeight() }, '', screen?.url)
  }
  window.history.pushState = (state, _, url) => {
    if (latestHeight === 0) addEntries() // the learner opened a screen with a key, so there was no touch yet
    screens.push({ state, url })
    writeState()
  }
  window.history.replaceState = (state, _, url) => {
    screens.splice(-1, 1, { state, url })
    writeState()
  }
  window.history.go = (steps = 0) => {
    if (steps < 0) screens.splice(steps) // removes the last screens
    writeState()
    window.dispatchEvent(new PopStateEvent('popstate')) // lets the router read the new URL
  }

  let latestHeight = readHeight()

  function addEntries() {
    while (readHeight() < TOP_HEIGHT)
      pushState.call(page.history, { ...page.history.state, height: readHeight() + 1 }, '')
    latestHeight = TOP_HEIGHT
  }
  // Listen to both: a drag causes no click, and a screen reader causes nothing but a click. Don't listen to keys,
  // because some of them mean Back.
  window.addEventListener('pointerup', addEntries, { capture: true })
  window.addEventListener('click', addEntries, { capture: true })

  let pressedAt = Number.NEGATIVE_INFINITY
  /**
   * True between a press and the step forward that follows it. The handler runs only after that step. If it ran
   * earlier, it would delay the step, and Firefox would cancel a delayed step at the next press.
   */
  let isPressWaiting = false

  function handleReturnToTop() {
    writeState()
    if (!isPressWaiting) return
    isPressWaiting = false
    pressBack()
  }

  function handlePop(event: PopStateEvent) {
    if (!event.isTrusted) return
    event.stopImmediatePropagation()
    const height = readHeight()
    const isBack = height < latestHeight
    latestHeight = height
    if (!isBack) return handleReturnToTop()

    const returnToTop = () => go.call(page.history, TOP_HEIGHT - height)
    const isQuick = event.timeStamp < pressedAt + QUICK_PRESS_MS
    pressedAt = event.timeStamp
    const hasHandler = canPressBack()
    if (!isQuick) isPressWaiting = hasHandler
    // After a reload the router does not know earlier screens, so a close button adds the previous screen again. Skip
    // such copies by looking for another URL.
    const previousScreen = screens.findLastIndex(({ url }) => url !== screens.at(-1)?.url)
    if (!hasHandler && previousScreen >= 0) {
      window.history.go(previousScreen + 1 - screens.length)
      return returnToTop()
    }
    if (!hasHandler && !isQuick) {
      latestHeight = 0 // the position if the learner comes back with Forward
      // If the tab has no earlier page, go to the lowest entry: the next press then closes the tab.
      const isFirst = page.history.length === TOP_HEIGHT + 1
      const stepsToLowest = -height
      return go.call(page.history, isFirst && height > 0 ? stepsToLowest : stepsToLowest - 1)
    }
    returnToTop()
  }
  page.addEventListener('popstate', handlePop, { capture: true })
}

if (typeof window !== 'undefined') watchHistory()
