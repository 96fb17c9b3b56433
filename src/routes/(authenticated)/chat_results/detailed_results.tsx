/*
 * Serves `/chat_results/detailed_results` with the `ComingSoon` screen, titled "Detailed Results".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function DetailedResults() {
  return <ComingSoon title="Detailed Results" />
}
