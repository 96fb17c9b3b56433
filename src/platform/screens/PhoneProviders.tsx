import type { ReactNode } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { FontScaleProvider } from '../text/fontScale'
import { noteTap } from '../touch/doubleTap'
import { StatusBar } from './StatusBar'

/**
 * The providers that gestures, the keyboard and text sizes need on phones, and the default colour of the status bar.
 */
export function PhoneProviders({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView
      style={{ flex: 1 }}
      onTouchStartCapture={({ nativeEvent: { timestamp, pageX, pageY } }) =>
        noteTap({ timeStamp: timestamp, x: pageX, y: pageY })
      }
    >
      {/* Android's default is a white clock, which can't be read on our light screens. */}
      <StatusBar style="dark" />
      <KeyboardProvider>
        <FontScaleProvider>{children}</FontScaleProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  )
}
