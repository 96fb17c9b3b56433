/*
 * Shows an alert as a browser dialog; without `buttons`, it gets a single OK button.
 */
import type { AlertButton, AlertOptions } from './alert'
import { openDialog } from './browserDialog'

export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = true }: AlertOptions = {},
) {
  openDialog({ kind: 'alert', title, message, buttons, cancelable })
}
