import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import type { Timer } from '@/design/useTimer'
import { useTimers } from '@/design/useTimers'
import { onPageClosing } from '@/platform/pageClosing'
import type { ConversationState } from '@/voice/conversationPhase'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { hideModal, type ModalOptions } from '../controls/modals'
import { useSafeModal } from '../controls/useSafeModal'
import { countSpokenTurns, useTranscriptStore } from '../transcript/useTranscriptStore'
import type { ClassicConversationOptions, ClassicSessionInfo, EndCause } from './ClassicConversation'
import { practiceOf } from './completeConversation'

/** How long to wait for the agent's reply to `end_conversation`. */
const LONGEST_WAIT_MS = 10_000

type EndOptions = Pick<ClassicConversationOptions, 'type' | 'report' | 'onEndStarted' | 'onEnded'> & {
  livekit: VoiceRoomClient
  phase: ConversationState['phase']
  session: ClassicSessionInfo | null
  timer: RefObject<Timer | null>
  /** Stops reconnecting after a lost connection. */
  onDisarm: () => void
}

/** "wanted": ends when the tutor has finished its answer. "asked": the agent has been asked to end the conversation. */
type Stage = 'talking' | 'wanted' | 'asked' | 'over'

export function useConversationEnd({ livekit, phase, session, timer, onDisarm, ...parent }: EndOptions) {
  const stage = useRef<Stage>('talking')
  const cause = useRef<EndCause | undefined>(undefined)
  const timers = useTimers()
  const { modals, showTrackedModal } = useTrackedModals()
  const hasTurn = phase === 'listening'
  /** True while the tutor gives its last answer. The learner's turn that would follow is not shown. */
  const [isLastWord, setLastWord] = useState(false)
  const shownPhase = isLastWord && hasTurn ? 'aiResponding' : phase
  const isEnding = () => stage.current === 'asked' || stage.current === 'over'

  const measure = () => ({
    duration: timer.current?.getDuration() ?? 0,
    spokenTurns: countSpokenTurns(useTranscriptStore.getState()),
    session,
  })

  function finish() {
    if (stage.current === 'over') return
    stage.current = 'over'
    timers.clear()
    onDisarm()
    hideAll(modals)
    const measured = measure()
    const { duration, spokenTurns } = measured
    if (session) {
      parent.report('ended', { duration, spoken_turns: spokenTurns, ...(cause.current && { cause: cause.current }) })
    }
    const tutorWasVisible = shownPhase === 'connecting' || shownPhase === 'aiResponding'
    parent.onEnded({ ...measured, tutorWasVisible })
  }

  function end(why: EndCause, { afterTutor = false } = {}) {
    if (isEnding()) return
    cause.current = why
    if (afterTutor && !hasTurn) {
      stage.current = 'wanted'
      return setLastWord(true)
    }
    stage.current = 'asked'
    timer.current?.stopTimer()
    onDisarm()
    parent.onEndStarted()
    hideAll(modals)
    if (livekit.connectionState !== 'connected' || !session) return finish()
    livekit.expectEndDisconnect()
    livekit.sendData('end_conversation', { duration: timer.current?.getDuration() ?? 0 })
    timers.after(LONGEST_WAIT_MS, finishLate)
  }

  // The learner may also leave with the browser's Back button. That ends the conversation, so no reconnect may join a
  // room afterwards.
  const leave = useEffectEvent(() => {
    stage.current = 'over'
    onDisarm()
    hideAll(modals)
  })
  useEffect(() => {
    stage.current = 'talking'
    return () => leave()
  }, [])

  const finishLate = useEffectEvent(finish)
  useEffect(() => onPageClosing(() => finishLate()), [])
  useEffect(() => onSignedOut(() => finishLate()), [])
  useUnfinishedPractice(() => (stage.current === 'over' ? undefined : practiceOf(parent.type, measure())))
  const endNow = useEffectEvent(() => {
    if (stage.current === 'wanted' && cause.current) end(cause.current)
  })
  // After a failed reconnect the tutor can't finish its answer, so don't wait for it.
  const isHeard = hasTurn || phase === 'connectFailed'
  useEffect(() => {
    if (isHeard) endNow()
  }, [isHeard])

  return { shownPhase, end, finish, isEnding, showTrackedModal }
}

/** Returns `showTrackedModal`, and the IDs of its open modals, which close when the conversation ends. */
function useTrackedModals() {
  const modals = useRef(new Set<string>())
  const { showSafeModal } = useSafeModal()

  /** `content` receives a function that closes the modal. */
  function showTrackedModal(content: (close: () => void) => ReactNode, options?: ModalOptions) {
    let shown: string | undefined
    const close = () => {
      if (shown) hideModal(shown)
    }
    showSafeModal(
      () => content(close),
      options,
      (id) => {
        if (id) modals.current.add(id)
        else if (shown) modals.current.delete(shown)
        shown = id
      },
    )
  }
  return { modals, showTrackedModal }
}

function hideAll(modals: RefObject<Set<string>>) {
  for (const id of modals.current) hideModal(id)
}
