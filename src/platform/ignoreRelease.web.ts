/** A browser sends a click when the finger of a long press is lifted, to whatever has come beneath it by then. */
export function ignoreRelease() {
  const release = new AbortController()
  const options = { capture: true, once: true, signal: release.signal }
  document.addEventListener('click', (event) => event.stopPropagation(), options)
  // There may be none, and the next click is meant.
  for (const next of ['pointerdown', 'keydown']) document.addEventListener(next, () => release.abort(), options)
}
