import { getMicrophonePermissionStatus, requestMicrophonePermission } from '@/platform/microphonePermission'

/** Whether the app may record; asks the learner once if the system still shows its question. */
export async function checkMicrophonePermission() {
  const current = await getMicrophonePermissionStatus()
  if (current.status === 'granted') return true
  if (!current.canAskAgain) return false
  return (await requestMicrophonePermission()).status === 'granted'
}
