/*
 * Serves `/session_results` with the `ComingSoon` screen, titled "Session Results".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function SessionResults() {
  return <ComingSoon title="Session Results" />
}
