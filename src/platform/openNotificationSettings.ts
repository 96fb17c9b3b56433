import { Linking } from 'react-native'

/** Settles when the system's settings have opened; the learner's return to the app is noticed elsewhere. */
export const openNotificationSettings: () => Promise<void> = Linking.openSettings
