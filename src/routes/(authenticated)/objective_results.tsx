/*
 * Serves `/objective_results` with the `ComingSoon` screen, titled "Objective Results".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ObjectiveResults() {
  return <ComingSoon title="Objective Results" />
}
