import { Stack } from 'expo-router'
import { ScreenLayer } from '@/platform/ScreenLayer'
import { classicColors } from './controls/colors'

/** Classic screens on top of each other. They bring their own headers. */
export function ClassicStack() {
  return (
    <Stack
      screenLayout={({ children }) => <ScreenLayer>{children}</ScreenLayer>}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: classicColors.white } }}
    />
  )
}
