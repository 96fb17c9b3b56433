/*
 * Serves `/progress` with the `ComingSoon` screen, titled "Progress".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ProgressScreen() {
  return <ComingSoon title="Progress" />
}
