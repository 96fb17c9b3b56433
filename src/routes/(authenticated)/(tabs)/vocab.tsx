/*
 * Serves `/vocab` with the `ComingSoon` screen, titled "Vocab".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Vocab() {
  return <ComingSoon title="Vocab" />
}
