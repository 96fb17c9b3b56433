/*
 * Serves `/settings` itself with the `ComingSoon` screen, titled "Settings".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Settings() {
  return <ComingSoon title="Settings" />
}
