/*
 * Serves `/review` with the `ComingSoon` screen, titled "Review".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Review() {
  return <ComingSoon title="Review" />
}
