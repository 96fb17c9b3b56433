// The browser's own permission. No reminder is sent here, but the learner's choice is a real one.

const permission = () => globalThis.Notification?.permission

export async function getNotificationPermissions() {
  return permission() === 'granted'
}

export async function canRequestNotificationPermissions() {
  return permission() === 'default'
}

export async function requestNotificationPermissions() {
  return (await Notification.requestPermission()) === 'granted'
}
