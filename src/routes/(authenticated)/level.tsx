/*
 * Serves `/level` with the `ComingSoon` screen, titled "Change Level".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ChangeLevel() {
  return <ComingSoon title="Change Level" />
}
