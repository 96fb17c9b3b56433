/*
 * Wraps each screen of a stack in a `ScreenLayer`, hides the navigator's header and sets a subtle
 * background behind the content.
 */
import { Stack } from 'expo-router'
import { colors } from '@/design/tokens'
import { ScreenLayer } from '@/platform/screens/ScreenLayer'

/** A navigator whose screens have their own headers. */
export function PlainStack() {
  return (
    <Stack
      screenLayout={({ children }) => <ScreenLayer>{children}</ScreenLayer>}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: colors.background.subtle } }}
    />
  )
}
