/*
 * Serves `/settings/account` with the `ComingSoon` screen, titled "Account".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Account() {
  return <ComingSoon title="Account" />
}
