import { Stack } from 'expo-router'
import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { NewIndex } from '@/onboarding/entry/NewIndex'

export default function OnboardingLayout() {
  const { user } = useAuth()
  const handoff = useOnboardingHomeHandoffStore()
  // The browser's Back button or an old link can lead a learner here, even while their account is being created.
  // `NewIndex` then opens the home. Only the first render decides this: learners who sign up on these screens stay
  // until the handoff opens the home.
  const isLearner = !!user || isHandoffActivePhase(handoff.phase)
  const [wasLearner] = useState(isLearner && handoff.mode !== 'returning-user-signout')
  if (wasLearner) return <NewIndex />
  return (
    <Stack screenOptions={{ headerShown: false, animation: 'fade', contentStyle: { backgroundColor: 'transparent' } }}>
      <Stack.Screen name="splash" />
      <Stack.Screen name="language" options={{ animation: 'none' }} />
      <Stack.Screen name="conversation" options={{ gestureEnabled: false }} />
    </Stack>
  )
}
