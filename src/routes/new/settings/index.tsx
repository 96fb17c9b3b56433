/*
 * Serves `/new/settings` itself with the `ComingSoon` screen, titled "Settings".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function SettingsScreen() {
  return <ComingSoon title="Settings" />
}
