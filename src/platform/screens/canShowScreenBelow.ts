import { Platform } from 'react-native'

/** Whether a screen can be transparent. On iOS only native modals can, and they would cover toasts and sheets. */
export const canShowScreenBelow = Platform.OS !== 'ios'
