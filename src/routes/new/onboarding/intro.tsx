import { useLocalSearchParams } from 'expo-router'
import { OnboardingIntroScreen } from '@/onboarding/OnboardingIntroScreen'

export default function IntroRoute() {
  const { from } = useLocalSearchParams()
  return <OnboardingIntroScreen fromLanguage={from === 'language'} />
}
