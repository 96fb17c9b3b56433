import { useLocalSearchParams } from 'expo-router'
import { lazyScreen } from '@/start/lazyScreen'

const LanguageSelectionScreen = lazyScreen(
  async () => (await import('@/onboarding/LanguageSelectionScreen')).LanguageSelectionScreen,
)

export default function LanguageRoute() {
  const { from } = useLocalSearchParams()
  return <LanguageSelectionScreen fromIntro={from === 'intro'} />
}
