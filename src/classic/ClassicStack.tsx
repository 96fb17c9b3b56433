import { Stack } from 'expo-router'
import { ScreenLayer } from '@/platform/screens/ScreenLayer'
import { classicColors } from './controls/colors'

/** The navigation stack of the classic screens, which draw their own headers. */
export function ClassicStack() {
  return (
    <Stack
      screenLayout={({ children }) => <ScreenLayer>{children}</ScreenLayer>}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: classicColors.white } }}
    />
  )
}
