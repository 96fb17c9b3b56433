import { getRecordingPermissionsAsync, type PermissionStatus, requestRecordingPermissionsAsync } from 'expo-audio'
import { Linking } from 'react-native'

export type MicrophonePermission = {
  status: `${PermissionStatus}`
  granted: boolean
  /** The system will still show its question. */
  canAskAgain: boolean
}

/** Reads the decision without asking for one. */
export const getMicrophonePermissionStatus = getRecordingPermissionsAsync
export const requestMicrophonePermission = requestRecordingPermissionsAsync
export const openMicrophoneSettings = Linking.openSettings

/** On a phone the decision changes only while the app is away; its return is noticed elsewhere. */
export function watchMicrophonePermission(_onChange: () => void) {
  return () => {}
}
