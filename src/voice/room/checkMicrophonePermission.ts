import { getMicrophonePermissionStatus, requestMicrophonePermission } from '@/platform/sound/microphonePermission'

/** Returns whether the app may record. If the learner has not decided yet, asks for the permission. */
export async function checkMicrophonePermission() {
  const current = await getMicrophonePermissionStatus()
  if (current.status === 'granted') return true
  if (!current.canAskAgain) return false
  return (await requestMicrophonePermission()).status === 'granted'
}
