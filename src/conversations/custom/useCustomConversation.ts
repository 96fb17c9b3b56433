import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import type { LibraryTopic } from '@/core/records/topic'
import { captureError } from '@/core/report'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import { withTimeout } from '@/core/waiting'
import { type AnalyticsProperties, analytics } from '@/platform/analytics'
import { isRemembered, onPageClosing, rememberForReload } from '@/platform/pageClosing'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { awakeNow } from '@/voice/awakeNow'
import { continueConversation, joinConversation } from '@/voice/joinConversation'
import { measureTalk } from '@/voice/measureTalk'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import { useSelectedTopicStore } from '../topic/useSelectedTopicStore'
import { type CustomConversationKind, pollResults } from './customConversation'

const CONNECT_TIMEOUT_MS = 15_000
const TURNS_FOR_A_HINT = 3
const COUNTED_KEY_PREFIX = 'practice_counted_'
const ENDED_KEY_PREFIX = 'conversation_over_'

/** Returns whether the conversation has ended. In browsers, this is still known after a reload. */
export const hasEnded = (id: number | undefined) => isRemembered(`${ENDED_KEY_PREFIX}${id}`)

/** Data about a conversation that has ended. The results and the streak are added when they have loaded. */
export type Outcome<Results> = { elapsedSeconds: number; results?: Results; newStreak?: number }

type Talk = {
  /** "running": includes the time while connecting. "left": the screen has been closed. */
  phase: 'running' | 'ended' | 'left'
  /** Undefined until the server has created the conversation. Nothing can be said before. */
  id: number | undefined
  startedAt: number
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
  const { conv, registerDataMessageHandler } = useConversationContext()
  const wordBank = useLiveTranscriptStore((store) => store.wordBank)
  const [outcome, setOutcome] = useState<Outcome<Results>>()
  const [topicProperties] = useState(getTopicProperties)
  // A ref, because asynchronous code reads and changes it.
  const talkRef = useRef<Talk>({ phase: 'running', id: conversationId, startedAt: 0 })

  function captureAnalytics(event: string, properties?: AnalyticsProperties) {
    const { id } = talkRef.current
    const chatId = id === undefined ? null : String(id)
    analytics.capture(`chat_${event}`, { mode, chat_id: chatId, ...topicProperties, ...properties })
  }
  useConversationAnalyticsHandler(captureAnalytics)

  function setConversationId(id: number) {
    talkRef.current.id = id
    if (talkRef.current.phase !== 'running') return
    useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode })
  }

  async function connect() {
    talkRef.current.startedAt = awakeNow()
    // `useTopicConfirmation` has begun a conversation that continues a chat, unless the page was reloaded since.
    const hasBegun = conversationId !== undefined && conv.status !== 'IDLE'
    if (!hasBegun) conv.beginConversation({ preserveTranscript: conversationId !== undefined })
    if (conversationId !== undefined) {
      setConversationId(conversationId)
      await continueConversation(conv, { id: conversationId, connect: kind.connect })
    } else if (topic) {
      await joinConversation(conv, {
        create: (client) => kind.create(topic, client),
        connect: kind.connect,
        onCreated: setConversationId,
      })
    }
  }

  function handleConnectFailure(error: unknown) {
    if (talkRef.current.phase !== 'running') return
    talkRef.current.phase = 'ended'
    captureError(`[${mode}] createSession/connect failed`, error)
    captureAnalytics('connect_failed', { error_message: error instanceof Error ? error.message : String(error) })
    onLeave()
  }

  /** Returns the length of the conversation so far in seconds, and the number of learner turns. */
  const measure = () => measureTalk(talkRef.current.startedAt)

  /** Returns what counts as practice if the conversation ends now. */
  function getUnfinishedPractice(): PracticeToCount | undefined {
    const { duration, spokenTurns } = measure()
    if (talkRef.current.phase !== 'running' || spokenTurns === 0) return undefined
    return { type: mode, duration, practiceData: { spokenTurns } }
  }

  /** Returns the new streak if the practice has increased it. Counts a conversation only once, even after a reload. */
  async function countPracticeOnce(practice: PracticeToCount) {
    const countedKey = `${COUNTED_KEY_PREFIX}${talkRef.current.id}`
    if (isRemembered(countedKey)) return undefined
    rememberForReload(countedKey)
    return countPractice(practice)
  }

  function addToOutcome(addition: Partial<Outcome<Results>>) {
    if (talkRef.current.phase === 'left') return
    setOutcome((current) => current && { ...current, ...addition })
  }

  async function loadResults(id: number, { mayExist }: { mayExist: boolean }) {
    const results = await pollResults(() => kind.fetchResults(id), {
      mayExist,
      isWanted: () => talkRef.current.phase !== 'left',
      onSlow: (error) => captureError(`[${mode}] results fetch exhausted`, error),
    })
    addToOutcome({ results })
    await invalidateAfterConversationEnd() // the server has recorded the conversation by now
  }

  /** Ends the conversation with results. Only the first call has an effect, because tutor and learner can both end it. */
  function endWithResults(cause: 'server_ended' | 'user_closed') {
    if (talkRef.current.phase !== 'running') return
    talkRef.current.phase = 'ended'
    conv.beginEnd()
    const { duration, spokenTurns } = measure()
    captureAnalytics('ended', { duration, spoken_turns: spokenTurns, cause })
    setOutcome({ elapsedSeconds: duration })

    const { id } = talkRef.current
    if (id !== undefined) {
      rememberForReload(`${ENDED_KEY_PREFIX}${id}`)
      void loadResults(id, { mayExist: cause === 'server_ended' })
    }
    void countPracticeOnce({ type: mode, duration, practiceData: { spokenTurns } }).then((newStreak) =>
      addToOutcome({ newStreak }),
    )
  }

  /** Ends the conversation for the learner, with results if anything was said, even if only by the tutor. */
  function endConversation() {
    if (talkRef.current.phase !== 'running') return
    const wasAnythingSaid = useLiveTranscriptStore.getState().messages.length > 0
    if (wasAnythingSaid) return endWithResults('user_closed')
    talkRef.current.phase = 'ended'
    onLeave()
  }

  /** Suggests an answer to the learner. */
  async function requestHint() {
    captureAnalytics('response_suggestion_requested')
    const turnsBefore = measure().spokenTurns
    // After the learner has answered without it, the suggestion would be shown for the tutor's next question.
    const isStillWanted = () => talkRef.current.phase === 'running' && measure().spokenTurns === turnsBefore
    try {
      const suggestion = await fetchResponseSuggestion({ conversationHistory: getLastTurns(), randomize: false })
      if (isStillWanted()) conv.setSpeakPromptText(suggestion)
    } catch (error) {
      captureError(`[${mode}] fetchResponseSuggestion failed`, error)
    }
  }

  const handleMessage = useEffectEvent((type: string) => {
    if (type === 'conversation_ended') endWithResults('server_ended')
  })
  useEffect(() => registerDataMessageHandler((type) => handleMessage(type)), [registerDataMessageHandler])

  // The learner may not return after the page has closed, so count the practice. After a reload the conversation
  // continues.
  const countUnfinishedPractice = useEffectEvent(() => {
    const practice = getUnfinishedPractice()
    if (practice) void countPracticeOnce(practice)
  })
  useEffect(() => onPageClosing(() => countUnfinishedPractice()), [])

  const start = useEffectEvent(() => {
    const timeoutMessage = `[${mode}] connect timed out after ${CONNECT_TIMEOUT_MS}ms`
    withTimeout(connect(), CONNECT_TIMEOUT_MS, timeoutMessage).catch(handleConnectFailure)
  })
  const leaveRoom = useEffectEvent(() => {
    if (talkRef.current.phase === 'left') return
    // If the learner has spoken, count the conversation, even if they leave without ending it.
    if (measure().spokenTurns > 0) endWithResults('user_closed')
    talkRef.current.phase = 'left'
    conv.endAndLeaveRoom()
  })
  useEffect(() => onSignedOut(() => leaveRoom()), [])
  useEffect(() => {
    start()
    return () => leaveRoom()
  }, [])
  useUnfinishedPractice(getUnfinishedPractice)

  return { conv, wordBank, outcome, captureAnalytics, endConversation, requestHint }
}

/** Returns the end of the conversation in the form that the server expects. */
function getLastTurns() {
  const turns = useLiveTranscriptStore.getState().messages.slice(-TURNS_FOR_A_HINT)
  return turns.map(({ role, text }) => ({
    role: role === 'brimo' ? ('assistant' as const) : ('user' as const),
    message: text,
  }))
}

/** Returns the analytics properties that describe the selected topic. */
function getTopicProperties() {
  const { selected } = useSelectedTopicStore.getState()
  return {
    topic_source: selected?.kind ?? null,
    user_topic_id: selected?.kind === 'user' ? selected.topic.id : null,
  }
}
