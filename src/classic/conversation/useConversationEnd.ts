import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import type { Timer } from '@/design/useTimer'
import { useTimers } from '@/design/useTimers'
import { onPageClosing } from '@/platform/pageClosing'
import type { ConversationState } from '@/voice/conversationPhase'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { hideAllModals } from '../controls/modals'
import { countSpokenTurns, useTranscriptStore } from '../transcript/useTranscriptStore'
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
  /** Stops reconnecting after a lost connection. */
  disarmReconnect: () => void
}

/**
 * Ends a conversation: `end` asks the agent to end it, and `finish` reports the result to the screen. Closing the page
 * and signing out also end the conversation.
 */
export function useConversationEnd({
  livekit,
  phase,
  session,
  timer,
  disarmReconnect,
  mode,
  report,
  onEndStarted,
  onEnded,
}: EndOptions) {
  const stage = useRef<'talking' | 'ending' | 'ended'>('talking')
  const cause = useRef<EndCause>(undefined)
  const timers = useTimers()
  const isLearnerTurn = phase === 'listening'
  /** The conversation ends during or after the tutor's answer. The learner's turn that would follow is not shown. */
  const [isLastAnswer, setIsLastAnswer] = useState(false)
  const shownPhase = isLastAnswer && isLearnerTurn ? 'aiResponding' : phase

  const getSummary = () => ({
    duration: timer.current?.getDuration() ?? 0,
    spokenTurns: countSpokenTurns(useTranscriptStore.getState()),
    session,
  })

  function startEnding() {
    stage.current = 'ending'
    timer.current?.stopTimer()
    disarmReconnect()
    onEndStarted()
    hideAllModals()
  }

  function finish() {
    if (stage.current === 'ended') return
    if (stage.current === 'talking') startEnding()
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

  const finishWithoutAgent = useEffectEvent(finish)

  /** With `afterTutor`, the conversation ends when the tutor has finished its answer. */
  function end(newCause: EndCause | undefined, { afterTutor = false } = {}) {
    if (stage.current !== 'talking') return
    cause.current = newCause
    if (!isLearnerTurn) {
      setIsLastAnswer(true)
      if (afterTutor) return
    }
    startEnding()
    if (livekit.connectionState !== 'connected' || !session) return finish()
    livekit.expectEndDisconnect()
    livekit.sendData('end_conversation', { duration: timer.current?.getDuration() ?? 0 })
    timers.after(END_TIMEOUT_MS, finishWithoutAgent)
  }

  // After a failed reconnect the tutor can't finish its answer, so don't wait for it.
  const isLastAnswerOver = isLastAnswer && (isLearnerTurn || phase === 'connectFailed')
  const endAfterAnswer = useEffectEvent(() => end(cause.current))
  useEffect(() => {
    if (isLastAnswerOver) endAfterAnswer()
  }, [isLastAnswerOver])

  useEffect(() => onPageClosing(() => finishWithoutAgent()), [])
  useEffect(() => onSignedOut(() => finishWithoutAgent()), [])
  useUnfinishedPractice(() => (stage.current === 'ended' ? undefined : getPracticeToCount(mode, getSummary())))

  return { shownPhase, end, finish }
}
