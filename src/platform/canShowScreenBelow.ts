import { Platform } from 'react-native'

/** Whether a screen can be transparent. On iOS only a native modal can, which would cover toasts and sheets. */
export const canShowScreenBelow = Platform.OS !== 'ios'
