/*
 * Puts the gesture and safe area providers around the whole app, and shows a developer page
 * instead of the current route if one is named.
 */
import { Slot } from 'expo-router'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { DevPage, devPageName } from '@/dev/DevPage'

export function RootLayout() {
  const devPage = devPageName()
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>{devPage ? <DevPage name={devPage} /> : <Slot />}</SafeAreaProvider>
    </GestureHandlerRootView>
  )
}
