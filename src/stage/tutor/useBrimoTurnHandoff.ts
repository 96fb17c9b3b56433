import { useEffect, useState } from 'react'
import {
  BRIMO_SPEAKING_READY_EVENT,
  showListeningPose,
  showSpeakingPose,
  subscribeBrimoCoreEvent,
} from '@/voice/tutor/useBrimoCoreStore'
import { CORE_MATCH_PILL_HEIGHTS, type PillHeights } from './pillConstants'

/**
 * The tutor is shown as four pills while it speaks, and as the animated character while the learner speaks.
 * When the learner's turn starts, the pills shrink to the shape of the character's first frame, and the character
 * replaces them. When the tutor's turn starts, the character folds into pills and reports that. The real pills then
 * replace it.
 */
type Phase = 'stable-pills' | 'morphing-out' | 'swap-to-core' | 'stable-core' | 'swap-to-pills'

export type TurnHandoff = {
  /** The character is loaded behind the pills. */
  corePrewarm: boolean
  coreVisible: boolean
  /** The pills follow the tutor's voice. */
  pillsActive: boolean
  pillsVisible: boolean
  pillMorphTo: PillHeights | undefined
  pillMorphDuration: number
}

const CORE_SHAPE = { pillsActive: false, pillMorphTo: CORE_MATCH_PILL_HEIGHTS, pillMorphDuration: 100 }
const HANDOFFS: Record<Phase, TurnHandoff> = {
  'stable-pills': {
    corePrewarm: false,
    coreVisible: false,
    pillsActive: true,
    pillsVisible: true,
    pillMorphTo: undefined,
    pillMorphDuration: 100,
  },
  'morphing-out': { ...CORE_SHAPE, corePrewarm: true, coreVisible: false, pillsVisible: true },
  'swap-to-core': { ...CORE_SHAPE, corePrewarm: false, coreVisible: true, pillsVisible: true },
  'stable-core': { ...CORE_SHAPE, corePrewarm: false, coreVisible: true, pillsVisible: false },
  'swap-to-pills': { ...CORE_SHAPE, corePrewarm: false, coreVisible: true, pillsVisible: true, pillMorphDuration: 0 },
}

/** Phases that end by themselves after some time. */
const NEXT_PHASE: Partial<Record<Phase, { phase: Phase; afterMs: number }>> = {
  'morphing-out': { phase: 'swap-to-core', afterMs: 100 },
  'swap-to-core': { phase: 'stable-core', afterMs: 700 },
  'swap-to-pills': { phase: 'stable-pills', afterMs: 0 },
}

type Inputs = {
  /** The conversation has fully opened. */
  conversationSettled: boolean
  isListening: boolean
  enabled?: boolean
  isClosing?: boolean
  isPaused?: boolean
  isReconnecting?: boolean
  isParked?: boolean
  /** The conversation is over, and its celebration begins. */
  isOver?: boolean
}

export function useBrimoTurnHandoff({
  conversationSettled,
  isListening,
  enabled = true,
  isClosing = false,
  isPaused = false,
  isReconnecting = false,
  isParked = false,
  isOver = false,
}: Inputs): TurnHandoff {
  const [phase, setPhase] = useState<Phase>(enabled ? 'stable-pills' : 'stable-core')
  const [coreIsReady, setCoreIsReady] = useState(false)
  const [previousInputs, setPreviousInputs] = useState({ enabled, conversationSettled })
  const isFrozen = isPaused || isReconnecting || isParked
  // The celebration starts with the pills. If the character is not visible yet, keep the pills.
  const keepsPills = isOver && phase === 'morphing-out'
  const isRunning = enabled && conversationSettled && !isClosing && !isFrozen && !keepsPills

  // Set this during rendering, not in an effect, so that no frame shows the wrong phase.
  if (previousInputs.enabled !== enabled || previousInputs.conversationSettled !== conversationSettled) {
    setPreviousInputs({ enabled, conversationSettled })
    if (!enabled) setPhase('stable-core')
    else if (!previousInputs.enabled || !conversationSettled) setPhase('stable-pills')
  }

  useEffect(() => {
    if (enabled && conversationSettled) showSpeakingPose()
  }, [enabled, conversationSettled])

  useEffect(() => {
    if (!isRunning) return
    if (isListening && phase === 'stable-pills') {
      setCoreIsReady(false)
      setPhase('morphing-out')
    } else if (phase === 'stable-core') {
      // If the learner's turn starts again before the character has become pills, the character listens again.
      if (isListening) showListeningPose()
      else showSpeakingPose()
    }
  }, [isRunning, isListening, phase])

  // Only this phase can end early. In other phases, a report of the character must not restart the timer.
  const mayEndEarly = phase === 'swap-to-core' && coreIsReady
  useEffect(() => {
    const next = NEXT_PHASE[phase]
    if (!isRunning || !next) return
    const enterNextPhase = () => {
      setPhase(next.phase)
      if (next.phase === 'stable-core') showListeningPose()
    }
    const timer = setTimeout(enterNextPhase, mayEndEarly ? 0 : next.afterMs)
    return () => clearTimeout(timer)
  }, [isRunning, phase, mayEndEarly])

  useEffect(() => {
    if (!enabled || isClosing) return
    return subscribeBrimoCoreEvent((name) => {
      if (name !== BRIMO_SPEAKING_READY_EVENT) return
      if (phase === 'stable-core' && !isListening) setPhase('swap-to-pills')
      const isTakingOver = phase === 'morphing-out' || phase === 'swap-to-core'
      if (isTakingOver && isListening && !isFrozen) setCoreIsReady(true)
    })
  }, [enabled, isClosing, phase, isListening, isFrozen])

  return HANDOFFS[phase]
}
