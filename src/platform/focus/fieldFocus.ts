// Keeps the focus in a text field while the learner presses a button, as phones do. Browsers would move it to the
// button and close the keyboard. The layout could then change, and the button would no longer be under the finger.

const FIELD = 'input, textarea'
const BUTTON = ':is([tabindex], button, a):not([tabindex="-1"])'

document.addEventListener('mousedown', (event) => {
  const target = event.target as Element
  const isTyping = document.activeElement?.matches(FIELD)
  const pressesButton = !target.matches(FIELD) && target.closest(BUTTON)
  if (isTyping && pressesButton) event.preventDefault()
})
