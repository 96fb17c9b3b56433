/*
 * Serves `/plan` with the `ComingSoon` screen, titled "Plan".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function PlanScreen() {
  return <ComingSoon title="Plan" />
}
