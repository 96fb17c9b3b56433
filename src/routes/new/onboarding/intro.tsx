import { useLocalSearchParams } from 'expo-router'
import { lazyScreen } from '@/start/lazyScreen'

const OnboardingIntroScreen = lazyScreen(
  async () => (await import('@/onboarding/OnboardingIntroScreen')).OnboardingIntroScreen,
  { opensFor: 'newcomer' },
)

export default function IntroRoute() {
  const { from } = useLocalSearchParams()
  return <OnboardingIntroScreen fromLanguage={from === 'language'} />
}
