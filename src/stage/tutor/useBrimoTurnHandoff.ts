import { useEffect, useState } from 'react'
import {
  BRIMO_SPEAKING_READY_EVENT,
  showListeningPose,
  showSpeakingPose,
  subscribeBrimoCoreEvent,
} from '@/voice/useBrimoCoreStore'
import { CORE_MATCH_PILL_HEIGHTS, type PillHeights } from './pillConstants'

/**
 * While the tutor talks it is four pills that follow its voice; on the learner's turn it is the whole
 * character. The pills shrink to the character's first frame, the character takes over and listens; when
 * the tutor's turn comes it folds into the pills again and, once it reports that, the pills take over.
 */
type Phase = 'stable-pills' | 'morphing-out' | 'swap-to-core' | 'stable-core' | 'swap-to-pills'

export type TurnHandoff = {
  /** The character gets ready behind the pills. */
  corePrewarm: boolean
  coreVisible: boolean
  /** The pills follow the voice. */
  pillsActive: boolean
  pillsVisible: boolean
  pillMorphTo: PillHeights | undefined
  pillMorphDuration: number
}

const match = { pillsActive: false, pillMorphTo: CORE_MATCH_PILL_HEIGHTS, pillMorphDuration: 100 }
const FACES: Record<Phase, TurnHandoff> = {
  'stable-pills': {
    corePrewarm: false,
    coreVisible: false,
    pillsActive: true,
    pillsVisible: true,
    pillMorphTo: undefined,
    pillMorphDuration: 100,
  },
  'morphing-out': { ...match, corePrewarm: true, coreVisible: false, pillsVisible: true },
  'swap-to-core': { ...match, corePrewarm: false, coreVisible: true, pillsVisible: true },
  'stable-core': { ...match, corePrewarm: false, coreVisible: true, pillsVisible: false },
  'swap-to-pills': { ...match, corePrewarm: false, coreVisible: true, pillsVisible: true, pillMorphDuration: 0 },
}

/** Phases that pass by themselves. */
const NEXT: Partial<Record<Phase, { phase: Phase; afterMs: number }>> = {
  'morphing-out': { phase: 'swap-to-core', afterMs: 100 },
  'swap-to-core': { phase: 'stable-core', afterMs: 700 },
  'swap-to-pills': { phase: 'stable-pills', afterMs: 0 },
}

type Inputs = {
  /** The stage is up. */
  conversationSettled: boolean
  /** It is the learner's turn. */
  isListening: boolean
  enabled?: boolean
  isClosing?: boolean
  isPaused?: boolean
  isReconnecting?: boolean
  isParked?: boolean
  /** Nobody will speak any more. */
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
  const [seen, setSeen] = useState({ enabled, conversationSettled })
  const frozen = isPaused || isReconnecting || isParked
  // Whoever celebrates waits for the pills: a character that nobody has seen yet need not come and go first.
  const staysPills = isOver && phase === 'morphing-out'
  const running = enabled && conversationSettled && !isClosing && !frozen && !staysPills

  // Decided while rendering, so that no frame shows the wrong face.
  if (seen.enabled !== enabled || seen.conversationSettled !== conversationSettled) {
    setSeen({ enabled, conversationSettled })
    if (!enabled) setPhase('stable-core')
    else if (!seen.enabled || !conversationSettled) setPhase('stable-pills')
  }

  useEffect(() => {
    if (enabled && conversationSettled) showSpeakingPose()
  }, [enabled, conversationSettled])

  useEffect(() => {
    if (!running) return
    if (isListening && phase === 'stable-pills') {
      setCoreIsReady(false)
      setPhase('morphing-out')
    } else if (phase === 'stable-core') {
      // A turn may be taken back before the character has become the pills: then it listens on.
      if (isListening) showListeningPose()
      else showSpeakingPose()
    }
  }, [running, isListening, phase])

  // Only this step waits for the character; another one would begin anew with its report.
  const mayEndEarly = phase === 'swap-to-core' && coreIsReady
  useEffect(() => {
    const next = NEXT[phase]
    if (!running || !next) return
    const pass = () => {
      setPhase(next.phase)
      if (next.phase === 'stable-core') showListeningPose()
    }
    const timer = setTimeout(pass, mayEndEarly ? 0 : next.afterMs)
    return () => clearTimeout(timer)
  }, [running, phase, mayEndEarly])

  useEffect(() => {
    if (!enabled || isClosing) return
    return subscribeBrimoCoreEvent((name) => {
      if (name !== BRIMO_SPEAKING_READY_EVENT) return
      if (phase === 'stable-core' && !isListening) setPhase('swap-to-pills')
      const taking = phase === 'morphing-out' || phase === 'swap-to-core'
      if (taking && isListening && !frozen) setCoreIsReady(true)
    })
  }, [enabled, isClosing, phase, isListening, frozen])

  return FACES[phase]
}
