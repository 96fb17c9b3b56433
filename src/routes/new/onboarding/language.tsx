import { useLocalSearchParams } from 'expo-router'
import { LanguageSelectionScreen } from '@/onboarding/LanguageSelectionScreen'

export default function LanguageRoute() {
  const { from } = useLocalSearchParams()
  return <LanguageSelectionScreen fromIntro={from === 'intro'} />
}
