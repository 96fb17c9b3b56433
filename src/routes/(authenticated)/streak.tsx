/*
 * Serves `/streak` with the `ComingSoon` screen, titled "Streak".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Streak() {
  return <ComingSoon title="Streak" />
}
