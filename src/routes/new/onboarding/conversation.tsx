import { Redirect, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { z } from 'zod'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { lazyScreen } from '@/core/lazyScreen'

const OnboardingConversationFlow = lazyScreen(
  async () => (await import('@/onboarding/conversation/OnboardingConversationFlow')).OnboardingConversationFlow,
)

const InitialPhase = z.enum(['microphone', 'notifications', 'conversation']).catch('conversation')

export default function OnboardingConversationScreen() {
  const { initialPhase } = useLocalSearchParams()
  // After a reload, the chosen language is lost, and the conversation needs one. But the answers of a finished
  // conversation are stored, and the plan can be shown.
  const [{ selectedLanguage, selectedLevel }] = useState(() => useUserOnboardingData.getState())
  if (!selectedLanguage) return <Redirect href="/new/onboarding/intro" />
  return <OnboardingConversationFlow initialPhase={selectedLevel ? 'plan' : InitialPhase.parse(initialPhase)} />
}
