import { openDialog } from '@/platform/dialogs/browserDialog'

// Asks for the browser's permission, although reminders only arrive on phones. So learners whose browser can't grant
// it, for example in a private window, can set a reminder without it.

export const hasReminders = true

let goesWithoutPermission = false

const permission = () => globalThis.Notification?.permission

export async function getNotificationPermissions() {
  return goesWithoutPermission || permission() === 'granted'
}

export async function canRequestNotificationPermissions() {
  return permission() === 'default'
}

export async function requestNotificationPermissions() {
  return (await Notification.requestPermission()) === 'granted'
}

/**
 * Explains where to allow notifications, because a browser has no settings page that the app could open. Resolves
 * when the learner closes the dialog.
 */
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
            goesWithoutPermission = true
            resolve()
          },
        },
      ],
    })
  })
}
