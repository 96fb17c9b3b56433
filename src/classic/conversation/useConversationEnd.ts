import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import type { Timer } from '@/design/useTimer'
import { useTimers } from '@/design/useTimers'
import { onPageClosing } from '@/platform/pageClosing'
import type { ConversationState } from '@/voice/conversationPhase'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { hideModal, type ModalOptions, type RenderModal } from '../controls/modals'
import { useSafeModal } from '../controls/useSafeModal'
import { getPracticeToCount } from './completeConversation'
import type { ClassicConversationOptions, ClassicSessionInfo, EndCause } from './conversationOptions'

/**
 * How long to wait for the agent's reply to `end_conversation`, in ms. An overlay blocks the app in this time, and
 * without a connection no reply comes.
 */
const END_TIMEOUT_MS = 3000

type EndOptions = Pick<ClassicConversationOptions, 'mode' | 'report' | 'onEndStarted' | 'onEnded'> & {
  livekit: VoiceRoomClient
  phase: ConversationState['phase']
  session: ClassicSessionInfo | null
  timer: RefObject<Timer | null>
  getSpokenTurns: () => number
  /** Stops reconnecting after a lost connection. */
  disarmReconnect: () => void
}

/**
 * "endsAfterAnswer": ends when the tutor has finished its answer. "ending": the agent has been asked to end the
 * conversation.
 */
type Stage = 'talking' | 'endsAfterAnswer' | 'ending' | 'ended'

/**
 * Ends a conversation: `end` asks the agent to end it, and `finish` reports the result to the screen. Closing the page
 * and signing out also end the conversation.
 */
export function useConversationEnd({
  livekit,
  phase,
  session,
  timer,
  getSpokenTurns,
  disarmReconnect,
  mode,
  report,
  onEndStarted,
  onEnded,
}: EndOptions) {
  const stage = useRef<Stage>('talking')
  const cause = useRef<EndCause | undefined>(undefined)
  const timers = useTimers()
  const { modals, showTrackedModal } = useTrackedModals()
  const isLearnerTurn = phase === 'listening'
  /** True while the tutor gives its last answer. The learner's turn that would follow is not shown. */
  const [isLastAnswer, setIsLastAnswer] = useState(false)
  const shownPhase = isLastAnswer && isLearnerTurn ? 'aiResponding' : phase
  const isEnding = () => stage.current === 'ending' || stage.current === 'ended'

  const getSummary = () => ({
    duration: timer.current?.getDuration() ?? 0,
    spokenTurns: getSpokenTurns(),
    session,
  })

  function startEnding() {
    stage.current = 'ending'
    timer.current?.stopTimer()
    disarmReconnect()
    onEndStarted()
    hideAll(modals)
  }

  function finish() {
    if (!isEnding()) startEnding()
    if (stage.current === 'ended') return
    stage.current = 'ended'
    timers.clear()
    // This screen may stay mounted behind another one. Without this, the microphone would stay open.
    livekit.disconnect().catch(() => {})
    const summary = getSummary()
    const { duration, spokenTurns } = summary
    if (session) {
      report('ended', { duration, spoken_turns: spokenTurns, ...(cause.current && { cause: cause.current }) })
    }
    const tutorWasVisible = shownPhase === 'connecting' || shownPhase === 'aiResponding'
    onEnded({ ...summary, tutorWasVisible })
  }

  function end(newCause: EndCause, { afterTutor = false } = {}) {
    if (isEnding()) return
    cause.current = newCause
    if (afterTutor && !isLearnerTurn) {
      stage.current = 'endsAfterAnswer'
      return setIsLastAnswer(true)
    }
    startEnding()
    if (livekit.connectionState !== 'connected' || !session) return finish()
    livekit.expectEndDisconnect()
    livekit.sendData('end_conversation', { duration: timer.current?.getDuration() ?? 0 })
    timers.after(END_TIMEOUT_MS, finishWithoutAgent)
  }

  // The learner may also leave with the browser's Back button. That ends the conversation, so no reconnect may join a
  // room afterwards.
  const handleUnmount = useEffectEvent(() => {
    stage.current = 'ended'
    disarmReconnect()
    hideAll(modals)
  })
  useEffect(() => {
    stage.current = 'talking'
    return () => handleUnmount()
  }, [])

  const finishWithoutAgent = useEffectEvent(finish)
  useEffect(() => onPageClosing(() => finishWithoutAgent()), [])
  useEffect(() => onSignedOut(() => finishWithoutAgent()), [])
  useUnfinishedPractice(() => (stage.current === 'ended' ? undefined : getPracticeToCount(mode, getSummary())))
  const endAfterAnswer = useEffectEvent(() => {
    if (stage.current === 'endsAfterAnswer' && cause.current) end(cause.current)
  })
  // After a failed reconnect the tutor can't finish its answer, so don't wait for it.
  const hasTutorFinished = isLearnerTurn || phase === 'connectFailed'
  useEffect(() => {
    if (hasTutorFinished) endAfterAnswer()
  }, [hasTutorFinished])

  return { shownPhase, end, finish, isEnding, showTrackedModal }
}

/** Returns `showTrackedModal`, and the IDs of its open modals, which close when the conversation ends. */
function useTrackedModals() {
  const modals = useRef(new Set<string>())
  const { showSafeModal } = useSafeModal()

  function showTrackedModal(content: RenderModal, options?: ModalOptions) {
    const { id, hidden } = showSafeModal(content, options)
    modals.current.add(id)
    hidden.then(() => modals.current.delete(id))
  }
  return { modals, showTrackedModal }
}

function hideAll(modals: RefObject<Set<string>>) {
  for (const id of modals.current) hideModal(id)
}
