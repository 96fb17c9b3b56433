import { ComingSoon } from '@/design/ComingSoon'

export default function PreferencesScreen() {
  return <ComingSoon title="Preferences" />
}
