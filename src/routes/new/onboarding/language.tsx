import { ComingSoon } from '@/design/ComingSoon'

export default function LanguageSelectionScreen() {
  return <ComingSoon title="Language Selection" />
}
