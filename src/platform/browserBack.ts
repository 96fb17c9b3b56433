type Handler = { onBack: () => void; isSettled: boolean }

let handlers: Handler[] = []

/** By then the router has brought the browser's history up to date with a change of screens. Its steps are no Back. */
const NAVIGATION_MS = 300

/**
 * From now on the browser's Back does this, until the function that this returns is called. The latest goes first.
 * Where a screen has waited for a while nothing is changing: an overlay that comes to lie there has Back at once.
 */
export function takeBack(onBack: () => void, { isOverlay = false } = {}) {
  const handler = { onBack, isSettled: isOverlay && !!latestHandler() }
  handlers.push(handler)
  const timer = setTimeout(() => {
    handler.isSettled = true
    doubleEntry()
  }, NAVIGATION_MS)
  return () => {
    clearTimeout(timer)
    handlers = handlers.filter((other) => other !== handler)
  }
}

const latestHandler = () => handlers.filter(({ isSettled }) => isSettled).at(-1)

/**
 * Back can't be refused, only given something to take: a second entry of the history for the same screen. It stays when
 * nobody wants it any longer, for the next one who does. The lower entry is marked, for by then the router may have put
 * another screen in place of the upper one: whoever comes down to it has left both.
 */
function doubleEntry() {
  // After a Back that was taken this is the lower entry, and the new upper one must not be marked like it.
  const { isLower: _, ...state } = window.history.state ?? {}
  if (state.isUpper) return
  window.history.replaceState({ ...state, isLower: true }, '')
  lowerEntries.add(window.navigation?.currentEntry?.key)
  window.history.pushState({ ...state, isUpper: true }, '')
}

/** The keys of the lower entries. */
const lowerEntries = new Set<string | undefined>()

/**
 * The router counts one entry for each screen, so its steps pass over the lower ones. Were one of them to end there and
 * be put right afterwards, the router might have opened the next screen by then, and the learner would be led out of it.
 */
function goByScreens(screens = 0) {
  const entries = window.navigation.entries()
  const from = window.navigation.currentEntry?.index ?? 0
  const direction = Math.sign(screens)
  let to = from
  for (let left = Math.abs(screens); left > 0; ) {
    to += direction
    if (!lowerEntries.has(entries[to]?.key)) left--
  }
  History.prototype.go.call(window.history, to - from)
}

/** When the learner has come back from another screen. */
let returnedAt = Number.NEGATIVE_INFINITY

/** Forward comes to the lower entry, too, and leads nowhere: a talk that was left can't be entered again. */
let isForward = false

/**
 * Back has come to the address that it left. After a reload the router knows no earlier entries: a button that closes the
 * screen writes the one beneath a second time.
 */
let isRepeated = false

function noteStep({ from }: NavigationCurrentEntryChangeEvent) {
  const entry = window.navigation.currentEntry
  isForward = from.index < (entry?.index ?? 0)
  isRepeated = !isForward && from.url === entry?.url
}

function handlePop(event: PopStateEvent) {
  if (!window.history.state?.isLower && !isRepeated) {
    returnedAt = event.timeStamp
    return
  }
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  const handler = latestHandler()
  // The second of two quick presses comes before the screen can take it: it must not lead out of a talk.
  const isHasty = event.timeStamp < returnedAt + NAVIGATION_MS
  if (isForward || (!handler && !isHasty)) return window.history.back()
  // At once: a second quick press must not leave the screen.
  doubleEntry()
  handler?.onBack()
}

if (typeof window !== 'undefined') {
  window.addEventListener('popstate', handlePop, { capture: true })
  window.navigation?.addEventListener('currententrychange', noteStep)
  if (window.navigation) window.history.go = goByScreens
}
