/*
 * Serves `/new/streak-completed` with the `ComingSoon` screen, titled "Streak Completed".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function StreakCompletedScreen() {
  return <ComingSoon title="Streak Completed" />
}
