import { openDialog } from './browserDialog'

/** A browser has no settings page to open: this says where its own switch is, and settles when that has been read. */
export function openNotificationSettings() {
  return new Promise<void>((resolve) => {
    openDialog({
      kind: 'alert',
      title: 'The browser blocks notifications',
      message: 'Allow them beside the address of this page.',
      cancelable: true,
      onCancel: resolve,
      buttons: [{ text: 'OK', onPress: resolve }],
    })
  })
}
