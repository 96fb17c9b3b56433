/*
 * Builds a `dialog` element for one alert, puts it at the end of the page and opens it as a modal.
 * Buttons, Escape and a click on the backdrop all lead to the dialog's close event, which removes
 * it together with its styles. Only a button runs a callback: a dismissal tells the caller
 * nothing.
 */
import type { AlertButton, AlertOptions } from './alert'

/** The browser's own modal dialog: above everything else, with the focus kept inside. */
export function showAlert(
  title: string,
  message = '',
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = true }: AlertOptions = {},
) {
  const dialog = element('dialog', 'app-alert')
  dialog.setAttribute('role', 'alertdialog')
  dialog.setAttribute('aria-label', title)
  const row = element('div', 'app-alert-buttons')
  row.append(
    ...buttons.map(({ text, style = 'default', onPress }) => {
      const button = element('button', style, text)
      button.onclick = () => {
        // Closes first, so that a callback which throws or opens another alert doesn't leave this
        // one open.
        dialog.close()
        onPress?.()
      }
      return button
    }),
  )
  dialog.append(element('style', '', CSS), element('h2', '', title), element('p', '', message), row)
  dialog.oncancel = (event) => {
    if (!cancelable) event.preventDefault()
  }
  dialog.onclick = (event) => {
    // A click on the backdrop has the dialog itself as its target, one on the text or a button has
    // that element.
    if (cancelable && event.target === dialog) dialog.close()
  }
  dialog.onclose = () => dialog.remove()
  document.body.append(dialog)
  // Throws unless the dialog is already in the document.
  dialog.showModal()
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, text = '') {
  const node = document.createElement(tag)
  node.className = className
  // Markup in a title or message shows as plain characters.
  node.textContent = text
  return node
}

const CSS = `
.app-alert {
  box-sizing: border-box; width: min(320px, calc(100vw - 48px)); padding: 24px 24px 12px; border: 0;
  border-radius: 28px; background: #fff; color: #000; font-family: Lexend-Regular, sans-serif;
  animation: app-alert 160ms ease-out;
}
.app-alert::backdrop { background: rgba(0, 0, 0, 0.5) }
.app-alert h2 { margin: 0 0 8px; font-size: 20px; font-weight: 400; line-height: 1.3 }
.app-alert p { margin: 0; color: #666; font-size: 14px; line-height: 1.5; white-space: pre-line }
.app-alert-buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin: 16px -12px 0 }
.app-alert button {
  padding: 12px; border: 0; border-radius: 16px; background: none; color: #006AFF; font: inherit; font-size: 16px; cursor: pointer;
}
.app-alert button.destructive { color: #C6194A }
@keyframes app-alert { from { opacity: 0; transform: scale(0.94) } }
@media (prefers-reduced-motion) { .app-alert { animation: none } }
`
