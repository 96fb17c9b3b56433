import { type ReactNode, useState } from 'react'
import { StreakCelebration } from './StreakCelebration'

type StreakCelebrationContainerProps = {
  /** Null if the streak has not grown. */
  newStreak: number | null
  children: ReactNode
}

/** Celebrates a longer streak first, and mounts its children only afterwards. */
export function StreakCelebrationContainer({ newStreak, children }: StreakCelebrationContainerProps) {
  const [celebrated, setCelebrated] = useState<number | null>(null)
  if (newStreak !== null && newStreak !== celebrated) {
    return <StreakCelebration key={newStreak} newStreak={newStreak} onContinue={() => setCelebrated(newStreak)} />
  }
  return children
}
