import { ComingSoon } from '@/design/ComingSoon'

export default function StreakScreen() {
  return <ComingSoon title="Streak" />
}
