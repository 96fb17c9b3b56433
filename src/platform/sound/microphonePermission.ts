import { getRecordingPermissionsAsync, type PermissionStatus, requestRecordingPermissionsAsync } from 'expo-audio'
import { Linking } from 'react-native'

export type MicrophonePermission = {
  status: `${PermissionStatus}`
  granted: boolean
  /** Whether the system would ask the learner again. */
  canAskAgain: boolean
}

/** Returns the learner's decision without asking for one. */
export const getMicrophonePermissionStatus = getRecordingPermissionsAsync
export const requestMicrophonePermission = requestRecordingPermissionsAsync
export const openMicrophoneSettings = Linking.openSettings

/**
 * Does nothing. On phones the decision can only change while the app is in the background, and callers check it when
 * the app returns.
 */
export function watchMicrophonePermission(_onChange: () => void) {
  return () => {}
}
