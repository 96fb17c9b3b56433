import { Stack } from 'expo-router'
import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { NewIndex } from '@/onboarding/entry/NewIndex'

export default function OnboardingLayout() {
  const { user } = useAuth()
  const isSigningOut = useOnboardingHomeHandoffStore(({ mode }) => mode === 'returning-user-signout')
  // The browser's back button, or an old address, may bring a learner here. Who becomes one here is led on with care.
  const [wasLearner] = useState(!!user && !isSigningOut)
  if (wasLearner) return <NewIndex />
  return (
    <Stack screenOptions={{ headerShown: false, animation: 'fade', contentStyle: { backgroundColor: 'transparent' } }}>
      <Stack.Screen name="splash" />
      <Stack.Screen name="language" options={{ animation: 'none' }} />
      <Stack.Screen name="conversation" />
    </Stack>
  )
}
