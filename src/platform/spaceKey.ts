// The space bar presses only buttons by itself. Whatever else can be chosen would stay as it is, and the page scroll.

const CHOICES = 'div:is([role=checkbox], [role=switch], [role=radio], [role=tab])'

function choose(event: KeyboardEvent) {
  const target = event.target as HTMLElement
  if (event.key !== ' ' || !target.matches(CHOICES)) return
  event.preventDefault()
  if (!event.repeat) target.click()
}
document.addEventListener('keydown', choose, { capture: true })
