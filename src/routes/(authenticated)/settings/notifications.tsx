/*
 * Serves `/settings/notifications` with the `ComingSoon` screen, titled "Notifications".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Notifications() {
  return <ComingSoon title="Notifications" />
}
