import { Stack } from 'expo-router'

export default function OnboardingLayout() {
  return (
    <Stack screenOptions={{ headerShown: false, animation: 'fade', contentStyle: { backgroundColor: 'transparent' } }}>
      <Stack.Screen name="splash" />
      <Stack.Screen name="language" options={{ animation: 'none' }} />
      <Stack.Screen name="conversation" />
    </Stack>
  )
}
