/*
 * Serves `/session` with the `ComingSoon` screen, titled "Session".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Session() {
  return <ComingSoon title="Session" />
}
