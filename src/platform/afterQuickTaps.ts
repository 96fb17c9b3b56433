/** People who tap again and again pause less than this. */
export const QUICK_TAP_MS = 350

/** In a browser: quick taps are all meant for what the first of them closed, not for what lies beneath. Can be called off. */
export function afterQuickTaps(then: () => void) {
  let timer: ReturnType<typeof setTimeout>
  let startedAt: number
  function wait() {
    clearTimeout(timer)
    startedAt = Date.now()
    timer = setTimeout(end, QUICK_TAP_MS)
  }
  function stop() {
    clearTimeout(timer)
    document.removeEventListener('pointerdown', wait, { capture: true })
  }
  function end() {
    // The page was too busy to hear of taps: they may still come.
    if (Date.now() > startedAt + 2 * QUICK_TAP_MS) return wait()
    stop()
    then()
  }
  document.addEventListener('pointerdown', wait, { capture: true })
  wait()
  return stop
}
