import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { useHandsFreeMode } from '@/core/stores/useUserPreferencesStore'
import { useTimers } from '@/design/motion/useTimers'
import { startTrace, stopTrace } from '@/platform/services/performanceTraces'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { readTip } from '@/voice/engine/readTip'
import { joinConversation } from '@/voice/joinConversation'
import { measureTalk } from '@/voice/measureTalk'
import { type ConversationStatus, isConnected } from '@/voice/turns/conversationPhase'
import { useConversation } from '@/voice/useConversation'
import { hideAllModals } from '../controls/modals'
import type { ClassicConversationOptions, ClassicSessionInfo, EndCause } from './conversationOptions'
import { readSession } from './readSession'

/**
 * How long to wait for the agent's reply to `end_conversation`, in ms. An overlay blocks the app in this time, and
 * without a connection no reply comes.
 */
const END_TIMEOUT_MS = 3000

export type ClassicConversation = ReturnType<typeof useClassicConversation>

/** Runs a conversation while its screen is mounted. */
export function useClassicConversation(options: ClassicConversationOptions) {
  const { mode, created, connect, onMessage, report, onEnded } = options
  const conv = useConversation({ onDataMessage: handleMessage, onAnalyticsEvent: report })
  const { livekit, setSpeakPromptText } = conv
  const [session, setSession] = useState<ClassicSessionInfo | null>(null)
  const handsFree = useHandsFreeMode()
  const turnNumber = useRef(0)
  const timers = useTimers()
  const setLoading = useModalLoadingStore((store) => store.setLoading)

  /** What the screen shows during the tutor's last answer, and while the conversation ends. */
  const [lastStatus, setLastStatus] = useState<ConversationStatus>()
  const status = lastStatus ?? (conv.status === 'IDLE' ? 'CONNECTING' : conv.status)
  const cause = useRef<EndCause>(undefined)
  const hasEnded = useRef(false)

  const isTutorSilent = conv.status === 'LISTENING' || conv.status === 'CONNECT_FAILED'
  const [causeAfterAnswer, setCauseAfterAnswer] = useState<EndCause>()
  const endAfterAnswer = useEffectEvent(end)
  useEffect(() => {
    if (causeAfterAnswer && isTutorSilent) endAfterAnswer(causeAfterAnswer)
  }, [causeAfterAnswer, isTutorSilent])

  const begin = useEffectEvent(conv.beginConversation)
  useEffect(() => {
    begin()
    return () => {
      setLoading(false)
      stopTraces({ component_unmounted: 'true' })
    }
  }, [setLoading])

  /** Joins the room. If that fails, tries it once more with another token, and then offers a retry. */
  const join = useEffectEvent((conversation: NonNullable<typeof created>) => {
    joinConversation(conv, {
      mode,
      create: async () => conversation,
      connect: (id, { deviceInfo }) => connect(id, { deviceInfo }),
    }).catch(conv.retryReconnect)
  })
  useEffect(() => {
    if (created) join(created)
  }, [created])

  function startSession(data: unknown) {
    const { session: newSession, isResumed } = readSession(data)
    if (!session) triggerHapticNotification('success')
    setSession(newSession)
    if (!isResumed) startTrace('convo_init', { hands_free_mode: String(handsFree) })
  }

  function handleMessage(type: string, data: unknown) {
    switch (type) {
      case 'conversation_ended':
        return finish()
      case 'session_initialized':
        return startSession(data)
      case 'lesson_tip':
      case 'session_tip':
        return setSpeakPromptText(readTip(data)) // tips are hidden, but the learner can show them at any time
      default:
        onMessage?.(type, data)
    }
  }
  useEffect(() => livekit.onData(({ type }) => type === 'ai_response_started' && stopTraces()), [livekit.onData])

  function end(newCause: EndCause) {
    const canTutorReply = isConnected(conv.status) && session
    if (!conv.beginEnd()) return
    cause.current = newCause
    setLastStatus(status)
    if (!canTutorReply) return finish()
    setLoading(true)
    timers.after(END_TIMEOUT_MS, finish)
  }

  /** The agent has ended the conversation, or can't be reached. */
  function finish() {
    if (hasEnded.current) return
    hasEnded.current = true
    timers.clear()
    const { duration, spokenTurns } = measureTalk()
    // This screen may stay mounted behind another one. Without this, the microphone would stay open.
    conv.endAndLeaveRoom()
    hideAllModals()
    setLoading(false)
    if (session) {
      report('ended', { duration, spoken_turns: spokenTurns, ...(cause.current && { cause: cause.current }) })
    }
    onEnded({ session, duration, spokenTurns, tutorWasVisible: status === 'CONNECTING' || status === 'AI_RESPONDING' })
  }

  return {
    conv,
    status,
    session,
    handsFree,
    end,
    /** Ends the conversation when the tutor has finished its answer. */
    endAfterTutor(newCause: EndCause) {
      if (!isTutorSilent) setLastStatus('AI_RESPONDING') // the learner's next turn is not shown
      setCauseAfterAnswer(newCause)
    },
    /** Call this when the learner has finished speaking. */
    endSpokenTurn() {
      turnNumber.current++
      startTrace('ai_response', { hands_free_mode: String(handsFree), turn_number: String(turnNumber.current) })
      void conv.handleAutoSilence()
    },
    interrupt() {
      if (status !== 'AI_RESPONDING') return
      stopTrace('ai_response', { interrupted: 'true' })
      conv.interruptResponse()
    },
  }
}

function stopTraces(attributes?: Record<string, string>) {
  stopTrace('convo_init', attributes)
  stopTrace('ai_response', attributes)
}
