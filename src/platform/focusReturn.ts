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
  const latest = visited.findLast(
    (element) => uncovered.some((area) => area.contains(element)) && !element.closest('[inert]'),
  )
  if (latest) latest.focus({ preventScroll: true })
  else if (uncovered[0]) startWith(uncovered[0])
}

/** The Tab key goes on from what had the focus last: where that lies below all that can be reached, it leaves the app. */
function startWith(area: HTMLElement) {
  area.tabIndex = -1
  area.focus({ preventScroll: true })
  area.blur()
  area.removeAttribute('tabindex')
  visited.pop()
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
