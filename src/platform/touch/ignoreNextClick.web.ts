/**
 * Ignores the click that a browser sends at the end of a long press or of a drag with the mouse. The click could hit an
 * element that has appeared under the finger, or the button on which the drag began.
 */
export function ignoreNextClick() {
  const release = new AbortController()
  const options = { capture: true, once: true, signal: release.signal }
  document.addEventListener('click', (event) => event.stopPropagation(), options)
  // If the browser sends no such click, do not ignore the next one.
  for (const next of ['pointerdown', 'keydown']) document.addEventListener(next, () => release.abort(), options)
}
