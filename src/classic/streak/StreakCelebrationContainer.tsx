import { type ReactNode, useState } from 'react'
import { StreakCelebration } from './StreakCelebration'

type StreakCelebrationContainerProps = {
  /** Null when the streak did not grow. */
  newStreak: number | null
  children: ReactNode
}

/** Celebrates a grown streak first. Its content is mounted only afterwards. */
export function StreakCelebrationContainer({ newStreak, children }: StreakCelebrationContainerProps) {
  const [celebrated, setCelebrated] = useState<number | null>(null)
  if (newStreak === null || newStreak === celebrated) return children
  return <StreakCelebration key={newStreak} newStreak={newStreak} onContinue={() => setCelebrated(newStreak)} />
}
