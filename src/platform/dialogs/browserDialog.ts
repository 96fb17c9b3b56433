import { addBackHandler } from '../screens/backHandlers'
import { isSecondTap } from '../touch/doubleTap'

type DialogButton = { text: string; style?: string; onPress?: () => void }

type DialogOptions = {
  title?: string
  message?: string
  /** An element between the message and the buttons. */
  content?: HTMLElement
  buttons: DialogButton[]
  cancelable: boolean
  onCancel?: () => void
  /** "alert": in the middle of the window. "actions": a list of buttons at the bottom. */
  kind: 'alert' | 'actions'
}

/** Opens a modal `<dialog>`. It is in front of everything else, and keeps the focus inside. */
export function openDialog({ title = '', message = '', content, buttons, cancelable, onCancel, kind }: DialogOptions) {
  const dialog = element('dialog', `app-dialog ${kind}`)
  dialog.setAttribute('role', kind === 'alert' ? 'alertdialog' : 'dialog')
  if (title) dialog.setAttribute('aria-label', title)

  function close() {
    removeBackHandler()
    dialog.close()
    dialog.remove()
  }

  const row = element('div', 'buttons')
  for (const { text, style = '', onPress } of buttons) {
    const button = element('button', style, text)
    button.onclick = () => {
      if (isSecondTap()) return
      close()
      onPress?.()
    }
    row.append(button)
  }
  dialog.append(element('style', '', CSS))
  if (title) dialog.append(element('h2', '', title))
  if (message) dialog.append(element('p', '', message))
  if (content) dialog.append(content)
  dialog.append(row)

  function cancel() {
    if (!cancelable) return
    close()
    onCancel?.()
  }
  const removeBackHandler = addBackHandler({ onPress: cancel, isInFront: () => true })
  dialog.onclick = ({ target, offsetX: x, offsetY: y }) => {
    const isBeside = target === dialog && (x < 0 || y < 0 || x >= dialog.clientWidth || y >= dialog.clientHeight)
    if (isBeside && !isSecondTap()) cancel()
  }
  // The browser would close the dialog even if it is not cancelable. It would do so when Escape goes down, and a sheet
  // below would close when the key goes up.
  dialog.setAttribute('closedby', 'none')
  dialog.tabIndex = -1 // it gets the keys even if the learner has clicked beside the buttons
  dialog.onkeydown = (event) => {
    if (event.key === 'Escape') event.preventDefault() // for browsers that ignore `closedby`
  }
  dialog.onkeyup = (event) => {
    if (event.key !== 'Escape') return
    event.stopPropagation()
    cancel()
  }
  document.body.append(dialog)
  dialog.showModal()
  // The browser focuses the first button. If that deletes something, a second press of Enter must not press it.
  if (document.activeElement?.matches('.destructive')) row.querySelector<HTMLElement>(':not(.destructive)')?.focus()
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, text = '') {
  const node = document.createElement(tag)
  node.className = className
  node.textContent = text
  return node
}

const CSS = `
.app-dialog { box-sizing: border-box; border: 0; background: #fff; color: #000; font-family: Lexend-Regular, sans-serif; outline: none }
.app-dialog::backdrop { background: rgba(0, 0, 0, 0.5) }
.app-dialog h2 { margin: 0 0 8px; font-size: 20px; font-weight: 400; line-height: 1.3 }
.app-dialog p { margin: 0; color: #666; font-size: 14px; line-height: 1.5; white-space: pre-line }
.app-dialog button { border: 0; border-radius: 16px; background: none; font: inherit; font-size: 16px; cursor: pointer }
.app-dialog input { box-sizing: border-box; width: 100%; padding: 12px; border: 0; border-radius: 16px; background: #F5F2EC; font: inherit }

.app-dialog.alert {
  width: min(320px, calc(100vw - 48px)); padding: 24px 24px 12px; border-radius: 28px;
  animation: app-alert 160ms ease-out;
}
.app-dialog.alert .buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin: 16px -12px 0 }
.app-dialog.alert button { padding: 12px; color: #006AFF }
.app-dialog.alert button.account {
  flex: 0 0 100%; min-width: 0; overflow-wrap: anywhere; padding: 12px; font-size: 15px; color: #000; background: #FAF9F7; text-align: left; line-height: 1.4; white-space: pre-line;
}

.app-dialog.actions {
  width: min(480px, 100vw); max-width: none; margin: auto auto 0; border-radius: 28px 28px 0 0;
  padding: 12px 12px calc(12px + max(env(safe-area-inset-bottom), var(--home-bar, 0px))); animation: app-actions 220ms ease-out;
}
.app-dialog.actions button { display: block; width: 100%; padding: 16px; color: inherit }
.app-dialog.actions button.cancel { color: #666 }

.app-dialog button.destructive { color: #C6194A }
@keyframes app-alert { from { opacity: 0; transform: scale(0.94) } }
@keyframes app-actions { from { transform: translateY(100%) } }
@media (prefers-reduced-motion) { .app-dialog.app-dialog { animation: none } }
`
