import { getMicrophonePermissionStatus, requestMicrophonePermission } from '@/platform/microphonePermission'

/** Returns whether the app may record. Asks the learner if the system still allows that. */
export async function checkMicrophonePermission() {
  const current = await getMicrophonePermissionStatus()
  if (current.status === 'granted') return true
  if (!current.canAskAgain) return false
  return (await requestMicrophonePermission()).status === 'granted'
}
