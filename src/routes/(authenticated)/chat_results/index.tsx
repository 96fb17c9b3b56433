/*
 * Serves `/chat_results` itself with the `ComingSoon` screen, titled "Results".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Results() {
  return <ComingSoon title="Results" />
}
