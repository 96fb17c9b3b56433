import type { ReactNode } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { FontScaleProvider } from './fontScale'
import { notePress } from './pressTime'
import { StatusBar } from './StatusBar'

/**
 * The providers that gestures, the keyboard and text sizes need on phones, and the default colour of the status bar.
 */
export function PhoneProviders({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView
      style={{ flex: 1 }}
      // `createDoubleTapFilter` compares the times of presses.
      onTouchStartCapture={({ nativeEvent }) => notePress(nativeEvent.timestamp)}
    >
      {/* Android's default is a white clock, which can't be read on our light screens. */}
      <StatusBar style="dark" />
      <KeyboardProvider>
        <FontScaleProvider>{children}</FontScaleProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  )
}
