import { type ReactNode, useState } from 'react'
import { DeferredTouchView } from '@/design/DeferredTouchView'
import { layoutStyles } from '@/design/tokens'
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
  // The results have a button where the celebration had one.
  return celebrated === null ? children : <DeferredTouchView style={layoutStyles.flex1}>{children}</DeferredTouchView>
}
