/*
 * Serves `/create` itself with the `ComingSoon` screen, titled "Explore".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Explore() {
  return <ComingSoon title="Explore" />
}
