let handlers: (() => void)[] = []

/** From now on the browser's Back does this, until the function that this returns is called. The latest goes first. */
export function takeBack(onBack: () => void) {
  handlers.push(onBack)
  return () => {
    handlers = handlers.filter((other) => other !== onBack)
  }
}

/** For a sheet whose closing means to leave the screen beneath it, too. */
export const pressBack = () => handlers.at(-1)?.()

/** The second of two quick presses belongs to the first: it ends no talk, and leaves no app. */
const QUICK_PRESS_MS = 300

/** So many entries lie beneath the app's own: further presses may come before a busy browser has stepped forward again. */
const TOP = 3

/**
 * Back can't be refused, only undone by a step forward. And where a page has added an entry without a touch, the browser's
 * own button passes over all that it has: it would leave the app. So a few are added at the first touch, the app stays in
 * the uppermost, and the router's own, one for each screen, are kept here.
 */
function watchHistory() {
  const { pushState, replaceState, go } = window.history
  /** On a desktop, the page around the app's frame: a reload would leave the frame's own entries behind. */
  const page = window.parent
  const readHeight = (): number => page.history.state?.height ?? 0
  const screens: { state?: object; url?: string | URL | null }[] = window.history.state?.screens ?? [{}]

  function write() {
    const screen = screens.at(-1)
    replaceState.call(window.history, { ...screen?.state, screens, height: readHeight() }, '', screen?.url)
  }
  window.history.pushState = (state, _, url) => {
    if (latestHeight === 0) climb() // a key has led on
    screens.push({ state, url })
    write()
  }
  window.history.replaceState = (state, _, url) => {
    screens.splice(-1, 1, { state, url })
    write()
  }
  window.history.go = (steps = 0) => {
    screens.splice(steps)
    write()
    window.dispatchEvent(new PopStateEvent('popstate')) // the router waits for it, or reads where it has come to
  }

  /** Back leads down from here. */
  let latestHeight = readHeight()

  function climb() {
    while (readHeight() < TOP) pushState.call(page.history, { ...page.history.state, height: readHeight() + 1 }, '')
    latestHeight = TOP
  }
  // A drag brings no click, a screen reader nothing else. The keys that mean Back must add nothing.
  window.addEventListener('pointerup', climb, { capture: true })
  window.addEventListener('click', climb, { capture: true })

  let pressedAt = Number.NEGATIVE_INFINITY
  /** A press waits for the step forward: its work would delay that, and at a second press meanwhile Firefox aborts it. */
  let isPressWaiting = false

  function arrive() {
    write()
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
    if (!isBack) return arrive()

    const isQuick = event.timeStamp < pressedAt + QUICK_PRESS_MS
    pressedAt = event.timeStamp
    if (!isQuick) isPressWaiting = handlers.length > 0
    // After a reload the router knows no earlier screens: a button that closes one writes the one beneath again.
    const beneath = screens.findLastIndex(({ url }) => url !== screens.at(-1)?.url)
    if (handlers.length === 0 && beneath >= 0) {
      window.history.go(beneath + 1 - screens.length)
      return go.call(page.history, TOP - height)
    }
    if (handlers.length === 0 && !isQuick) {
      latestHeight = 0 // whoever comes forward again arrives there
      // Nothing lies before the first page of a tab: there the next press is to close it.
      const isFirst = page.history.length === TOP + 1
      return go.call(page.history, isFirst && height > 0 ? -height : -1 - height)
    }
    go.call(page.history, TOP - height)
  }
  page.addEventListener('popstate', handlePop, { capture: true })
}

if (typeof window !== 'undefined') watchHistory()
