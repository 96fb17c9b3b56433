/*
 * Serves `/new/objective-results` with the `ComingSoon` screen, titled "Objective Results".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ObjectiveResultsScreen() {
  return <ComingSoon title="Objective Results" />
}
