/*
 * Serves `/new/onboarding/language` with a lazily imported screen.
 */
import { useLocalSearchParams } from 'expo-router'
import { lazyScreen } from '@/core/lazyScreen'

const LanguageSelectionScreen = lazyScreen(
  async () => (await import('@/onboarding/language/LanguageSelectionScreen')).LanguageSelectionScreen,
  { opensFor: 'newcomer' },
)

export default function LanguageRoute() {
  // Only `?from=intro` makes `fromIntro` true. A missing or different value gives false.
  const { from } = useLocalSearchParams()
  return <LanguageSelectionScreen fromIntro={from === 'intro'} />
}
