import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import type { LibraryTopic } from '@/core/records/topic'
import { captureError } from '@/core/report'
import { countPractice } from '@/core/stores/countPractice'
import { withTimeout } from '@/core/waiting'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useDataMessageHandler } from '@/stage/conversation/useDataMessageHandler'
import { continueConversation, joinConversation } from '@/voice/joinConversation'
import { getLastTurns, measureTalk } from '@/voice/measureTalk'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useSelectedTopicStore } from '../topic/useSelectedTopicStore'
import { type CustomConversationKind, useConversationResults } from './customConversation'

const CONNECT_TIMEOUT_MS = 15_000

type Talk = {
  /** Undefined until the server has created the conversation. Nothing can be said before. */
  id: number | undefined
  /** The conversation has ended or could not start, or the screen has closed. */
  isOver: boolean
}

type Options<Results> = {
  kind: CustomConversationKind<Results>
  /** Set if a free chat has become this conversation. It continues in the same room, with the same transcript. */
  conversationId: number | undefined
  /** The topic for a new conversation. Only used without `conversationId`. */
  topic: LibraryTopic | undefined
  /** Called if the conversation could not start, or ended before anything was said. */
  onLeave: () => void
}

/** Runs a lesson or a roleplay, from the connection to the results. Leaves the room when the screen unmounts. */
export function useCustomConversation<Results>({ kind, conversationId, topic, onLeave }: Options<Results>) {
  const { mode } = kind
  const { conv } = useConversationContext()
  const wordBank = useLiveTranscriptStore((store) => store.wordBank)
  const [topicProperties] = useState(getTopicProperties)
  // A ref, because asynchronous code reads and changes it.
  const talkRef = useRef<Talk>({ id: conversationId, isOver: false })
  const [ended, setEnded] = useState<{ id: number | undefined; elapsedSeconds: number }>()
  const [newStreak, setNewStreak] = useState<number>()
  const results = useConversationResults(kind, ended?.id)

  function captureAnalytics(event: string, properties?: AnalyticsProperties) {
    const { id } = talkRef.current
    const chatId = id === undefined ? null : String(id)
    analytics.capture(`chat_${event}`, { mode, chat_id: chatId, ...topicProperties, ...properties })
  }
  useConversationAnalyticsHandler(captureAnalytics)

  async function connect() {
    if (conversationId !== undefined) {
      continueConversation(conv, { id: conversationId, mode, connect: kind.connect })
    } else if (topic) {
      conv.beginConversation()
      await joinConversation(conv, {
        mode,
        create: (client) => kind.create(topic, client),
        connect: kind.connect,
        onCreated(id) {
          talkRef.current.id = id
        },
      })
    }
  }

  function handleConnectFailure(error: unknown) {
    if (talkRef.current.isOver) return
    talkRef.current.isOver = true
    captureError(`[${mode}] createSession/connect failed`, error)
    captureAnalytics('connect_failed', { error_message: error instanceof Error ? error.message : String(error) })
    onLeave()
  }

  /**
   * Ends the conversation, with results if anything was said, even if only by the tutor. Only the first call has an
   * effect, because tutor and learner can both end it.
   */
  function end(cause: 'server_ended' | 'user_closed') {
    if (talkRef.current.isOver) return
    talkRef.current.isOver = true
    const wasAnythingSaid = useLiveTranscriptStore.getState().messages.length > 0
    if (!wasAnythingSaid) return onLeave()
    conv.beginEnd()
    const { duration, spokenTurns } = measureTalk()
    captureAnalytics('ended', { duration, spoken_turns: spokenTurns, cause })
    setEnded({ id: talkRef.current.id, elapsedSeconds: duration })
    void countPractice({ type: mode, duration, practiceData: { spokenTurns } }).then(setNewStreak)
    void invalidateAfterConversationEnd()
  }

  /** Suggests an answer to the learner. */
  async function requestHint() {
    captureAnalytics('response_suggestion_requested')
    const turnsBefore = measureTalk().spokenTurns
    // After the learner has answered without it, the suggestion would be shown for the tutor's next question.
    const isStillWanted = () => !talkRef.current.isOver && measureTalk().spokenTurns === turnsBefore
    try {
      const suggestion = await fetchResponseSuggestion({ conversationHistory: getLastTurns(), randomize: false })
      if (isStillWanted()) conv.setSpeakPromptText(suggestion)
    } catch (error) {
      captureError(`[${mode}] fetchResponseSuggestion failed`, error)
    }
  }

  useDataMessageHandler((type) => {
    if (type === 'conversation_ended') end('server_ended')
  })

  const start = useEffectEvent(() => {
    // After a free chat, the tutor can start before this screen is mounted and receives the event.
    if (conversationId !== undefined && conv.status !== 'CONNECTING') captureAnalytics('started', { is_resumed: false })
    const timeoutMessage = `[${mode}] connect timed out after ${CONNECT_TIMEOUT_MS}ms`
    withTimeout(connect(), CONNECT_TIMEOUT_MS, timeoutMessage).catch(handleConnectFailure)
  })
  const handleUnmount = useEffectEvent(() => {
    // A link can close the screen. The conversation counts nevertheless.
    if (measureTalk().spokenTurns > 0) end('user_closed')
    talkRef.current.isOver = true
    conv.endAndLeaveRoom()
  })
  useEffect(() => {
    start()
    return () => handleUnmount()
  }, [])

  const outcome = ended && { elapsedSeconds: ended.elapsedSeconds, results, newStreak }
  const endConversation = () => end('user_closed')
  return { conv, wordBank, outcome, captureAnalytics, endConversation, requestHint }
}

/** Returns the analytics properties that describe the selected topic. */
function getTopicProperties() {
  const { selected } = useSelectedTopicStore.getState()
  return {
    topic_source: selected?.kind ?? null,
    user_topic_id: selected?.kind === 'user' ? selected.topic.id : null,
  }
}
