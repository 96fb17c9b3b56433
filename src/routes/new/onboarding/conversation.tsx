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
  // A page that is loaded anew has forgotten the language, and the tutor needs one; but a talk that was over is kept.
  const [{ selectedLanguage, selectedLevel }] = useState(() => useUserOnboardingData.getState())
  if (!selectedLanguage) return <Redirect href="/new/onboarding/intro" />
  return <OnboardingConversationFlow initialPhase={selectedLevel ? 'plan' : InitialPhase.parse(initialPhase)} />
}
