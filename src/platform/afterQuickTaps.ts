/** People who tap again and again pause less than this. */
export const QUICK_TAP_MS = 350

/** In a browser: quick taps are all meant for what the first of them closed, not for what lies beneath. Can be called off. */
export function afterQuickTaps(then: () => void) {
  let timer = setTimeout(end, QUICK_TAP_MS)
  function wait() {
    clearTimeout(timer)
    timer = setTimeout(end, QUICK_TAP_MS)
  }
  function stop() {
    clearTimeout(timer)
    document.removeEventListener('pointerdown', wait, { capture: true })
  }
  function end() {
    stop()
    then()
  }
  document.addEventListener('pointerdown', wait, { capture: true })
  return stop
}
