import { openDialog } from '@/platform/browserDialog'

// The browser's own permission, though reminders reach phones only. So whoever can't give it, as in a private window,
// may set a reminder all the same.

export const hasReminders = true

let doesWithout = false

const permission = () => globalThis.Notification?.permission

export async function getNotificationPermissions() {
  return doesWithout || permission() === 'granted'
}

export async function canRequestNotificationPermissions() {
  return permission() === 'default'
}

export async function requestNotificationPermissions() {
  return (await Notification.requestPermission()) === 'granted'
}

/** A browser has no settings page to open: this says where its own switch is, and settles when that has been read. */
export function openNotificationSettings() {
  return new Promise<void>((resolve) => {
    openDialog({
      kind: 'alert',
      title: 'The browser blocks notifications',
      message:
        'Allow them beside the address of this page. Or set your reminder without: it reaches you on your phone.',
      cancelable: true,
      onCancel: resolve,
      buttons: [
        { text: 'Cancel', onPress: resolve },
        {
          text: 'Set it without',
          onPress: () => {
            doesWithout = true
            resolve()
          },
        },
      ],
    })
  })
}
