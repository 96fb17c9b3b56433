import { ComingSoon } from '@/design/ComingSoon'

export default function NotificationsScreen() {
  return <ComingSoon title="Notifications" />
}
