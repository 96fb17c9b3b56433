import type { ReactNode } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { FontScaleProvider } from './fontScale'

/** The providers that gestures, the keyboard and text sizes need on phones. */
export function PhoneProviders({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <KeyboardProvider>
        <FontScaleProvider>{children}</FontScaleProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  )
}
