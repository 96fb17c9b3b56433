/*
 * Serves `/settings/preferences` with the `ComingSoon` screen, titled "Preferences".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Preferences() {
  return <ComingSoon title="Preferences" />
}
