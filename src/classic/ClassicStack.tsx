import { Stack } from 'expo-router'
import { classicColors } from './controls/colors'

/** Classic screens on top of each other. They bring their own headers. */
export function ClassicStack() {
  return <Stack screenOptions={{ headerShown: false, contentStyle: { backgroundColor: classicColors.white } }} />
}
