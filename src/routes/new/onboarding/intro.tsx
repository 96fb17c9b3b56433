/*
 * Serves `/new/onboarding/intro`, and turns the URL's `from` into a boolean for the intro.
 */
import { useLocalSearchParams } from 'expo-router'
import { lazyScreen } from '@/core/lazyScreen'

/**
 * Created outside the route component. Inside it, each render would make a new component type and
 * mount the screen again.
 */
const OnboardingIntroScreen = lazyScreen(
  async () => (await import('@/onboarding/entry/OnboardingIntroScreen')).OnboardingIntroScreen,
  { opensFor: 'newcomer' },
)

export default function IntroRoute() {
  const { from } = useLocalSearchParams()
  return <OnboardingIntroScreen fromLanguage={from === 'language'} />
}
