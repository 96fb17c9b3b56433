// What is uncovered again gives the focus back to whatever had it there, as it does on phones. In a browser, whoever
// moves by key would start over at the top of the page.

/** The latest last. */
let visited: HTMLElement[] = []
let movesByKey = false

function giveBack(changes: MutationRecord[]) {
  const current = document.activeElement
  const isLost = !current || current === document.body || current.closest('[inert]')
  if (!movesByKey || !isLost) return
  const uncovered = changes.map(({ target }) => target as HTMLElement).filter(({ inert }) => !inert)
  visited
    .findLast((element) => uncovered.some((area) => area.contains(element)) && !element.closest('[inert]'))
    ?.focus({ preventScroll: true })
}

function noteKeys({ type }: Event) {
  movesByKey = type === 'keydown'
}
document.addEventListener('keydown', noteKeys, { capture: true })
document.addEventListener('pointerdown', noteKeys, { capture: true })
document.addEventListener('focusin', ({ target }) => {
  visited = [...visited.filter((element) => element.isConnected && element !== target), target as HTMLElement]
})
new MutationObserver(giveBack).observe(document, { subtree: true, attributeFilter: ['inert'] })
