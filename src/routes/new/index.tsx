/*
 * Serves `/new` itself with the `ComingSoon` screen, titled "New Index".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function NewIndex() {
  return <ComingSoon title="New Index" />
}
