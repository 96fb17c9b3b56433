// Makes the space bar and the Enter key press controls in browsers as learners expect.

const CHOICES = 'div:is([role=checkbox], [role=switch], [role=radio], [role=tab])'

/** By default, the space bar presses only buttons. For other controls, it would scroll the page instead. */
function pressChoiceWithSpace(event: KeyboardEvent) {
  const target = event.target as HTMLElement
  if (event.key !== ' ' || !target.matches(CHOICES)) return
  event.preventDefault()
  if (!event.repeat) target.click()
}

/**
 * While Enter is held, the browser presses a button again and again. If the first press closed a transcript, the next
 * one would press the button that replaces it, and end the talk.
 */
function ignoreHeldEnter(event: KeyboardEvent) {
  if (event.key !== 'Enter' || !event.repeat || !(event.target as HTMLElement).matches('button, a')) return
  event.preventDefault()
  event.stopPropagation()
}

document.addEventListener('keydown', pressChoiceWithSpace, { capture: true })
document.addEventListener('keydown', ignoreHeldEnter, { capture: true })
