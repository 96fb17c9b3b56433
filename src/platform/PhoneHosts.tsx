import type { ReactNode } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { FontScaleProvider } from './fontScale'

/** What gestures, the keyboard and texts need around the app on a phone. */
export function PhoneHosts({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <KeyboardProvider>
        <FontScaleProvider>{children}</FontScaleProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  )
}
