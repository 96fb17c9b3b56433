// In browsers, the space bar presses only buttons. This makes it press checkboxes, switches, radio buttons and tabs
// too. Without this, it would scroll the page instead.

const CHOICES = 'div:is([role=checkbox], [role=switch], [role=radio], [role=tab])'

function pressWithSpace(event: KeyboardEvent) {
  const target = event.target as HTMLElement
  if (event.key !== ' ' || !target.matches(CHOICES)) return
  event.preventDefault()
  if (!event.repeat) target.click()
}
document.addEventListener('keydown', pressWithSpace, { capture: true })
