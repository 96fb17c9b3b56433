import { Alert } from 'react-native'

export type AlertButton = { text: string; onPress?: () => void; style?: 'default' | 'cancel' | 'destructive' }
export type AlertOptions = {
  /** Whether the learner may close the alert without choosing. */
  cancelable?: boolean
}

export function showAlert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) {
  Alert.alert(title, message, buttons, { cancelable: true, ...options })
}
