/*
 * Serves `/new/home`, the anchor of the `new` routes, with the `ComingSoon` screen.
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function HomeScreen() {
  return <ComingSoon title="Home" />
}
