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
  stage: 'talking' | 'over' | 'left'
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
  const [selection] = useState(describeSelection)
  // A ref, because asynchronous code reads and changes it. "left": the screen has been closed.
  const talk = useRef<Talk>({ stage: 'talking', id: conversationId, startedAt: 0 })

  function captureAnalytics(event: string, properties?: AnalyticsProperties) {
    const id = talk.current.id === undefined ? null : String(talk.current.id)
    analytics.capture(`chat_${event}`, { mode, chat_id: id, ...selection, ...properties })
  }
  useConversationAnalyticsHandler(captureAnalytics)

  function setConversationId(id: number) {
    talk.current.id = id
    if (talk.current.stage === 'talking')
      useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode })
  }

  async function begin() {
    talk.current.startedAt = awakeNow()
    conv.beginConversation({ preserveTranscript: conversationId !== undefined })
    const { connect, create } = kind
    if (conversationId !== undefined) {
      setConversationId(conversationId)
      await continueConversation(conv, { id: conversationId, connect })
    } else if (topic) {
      await joinConversation(conv, { create: (client) => create(topic, client), connect, onCreated: setConversationId })
    }
  }

  function handleConnectFailure(error: unknown) {
    if (talk.current.stage !== 'talking') return
    talk.current.stage = 'over'
    captureError(`[${mode}] createSession/connect failed`, error)
    captureAnalytics('connect_failed', { error_message: error instanceof Error ? error.message : String(error) })
    onLeave()
  }

  function addResults(results: Results | undefined) {
    if (talk.current.stage === 'left') return
    setOutcome((known) => known && { ...known, results })
  }

  async function countOnce(practice: PracticeToCount) {
    const countedKey = `${COUNTED_KEY_PREFIX}${talk.current.id}`
    if (isRemembered(countedKey)) return undefined
    rememberForReload(countedKey)
    return countPractice(practice)
  }

  /** Returns what counts as practice if the conversation ends now. */
  function getPractice(): PracticeToCount | undefined {
    const { duration, spokenTurns } = measureTalk(talk.current.startedAt)
    if (talk.current.stage !== 'talking' || spokenTurns === 0) return undefined
    return { type: mode, duration, practiceData: { spokenTurns } }
  }

  /**
   * Counts the practice when the page closes, because the learner may not return. After a reload the conversation
   * continues.
   */
  function countOnPageClosing() {
    const practice = getPractice()
    if (practice) void countOnce(practice)
  }

  /** Ends the conversation. Only the first call has an effect, because tutor and learner can both end it. */
  function finish(cause: 'server_ended' | 'user_closed') {
    if (talk.current.stage !== 'talking') return
    talk.current.stage = 'over'
    conv.beginEnd()
    const { duration, spokenTurns } = measureTalk(talk.current.startedAt)
    captureAnalytics('ended', { duration, spoken_turns: spokenTurns, cause })
    setOutcome({ elapsedSeconds: duration })

    const { id } = talk.current
    if (id !== undefined) {
      rememberForReload(`${ENDED_KEY_PREFIX}${id}`)
      pollResults(() => kind.fetchResults(id), {
        mayExist: cause === 'server_ended',
        isWanted: () => talk.current.stage !== 'left',
      })
        .then(addResults, (error) => captureError(`[${mode}] results fetch exhausted`, error))
        .then(() => invalidateAfterConversationEnd()) // the server has recorded the conversation by now
    }
    void countOnce({ type: mode, duration, practiceData: { spokenTurns } }).then((newStreak) => {
      if (talk.current.stage !== 'left') setOutcome((known) => known && { ...known, newStreak })
    })
  }

  /** Ends the conversation for the learner, with results if anything was said, even if only by the tutor. */
  function endConversation() {
    if (talk.current.stage !== 'talking') return
    if (useLiveTranscriptStore.getState().messages.length > 0) return finish('user_closed')
    talk.current.stage = 'over'
    onLeave()
  }

  function leave() {
    if (talk.current.stage === 'left') return
    // If the learner has spoken, count the conversation, even if they leave without ending it.
    if (measureTalk(talk.current.startedAt).spokenTurns > 0) finish('user_closed')
    talk.current.stage = 'left'
    conv.endAndLeaveRoom()
  }

  /** Suggests an answer to the learner. */
  async function requestHint() {
    captureAnalytics('response_suggestion_requested')
    const countTurns = () => measureTalk(talk.current.startedAt).spokenTurns
    const turnsBefore = countTurns()
    // After the learner has answered without it, the suggestion would be shown for the tutor's next question.
    const isStillWanted = () => talk.current.stage === 'talking' && countTurns() === turnsBefore
    const turns = useLiveTranscriptStore.getState().messages.slice(-TURNS_FOR_A_HINT)
    const conversationHistory = turns.map(({ role, text }) => ({
      role: role === 'brimo' ? ('assistant' as const) : ('user' as const),
      message: text,
    }))
    try {
      const suggestion = await fetchResponseSuggestion({ conversationHistory, randomize: false })
      if (isStillWanted()) conv.setSpeakPromptText(suggestion)
    } catch (error) {
      captureError(`[${mode}] fetchResponseSuggestion failed`, error)
    }
  }

  const onMessage = useEffectEvent((type: string) => {
    if (type === 'conversation_ended') finish('server_ended')
  })
  useEffect(() => registerDataMessageHandler((type) => onMessage(type)), [registerDataMessageHandler])

  const beginInTime = useEffectEvent(() => {
    const message = `[${mode}] connect timed out after ${CONNECT_TIMEOUT_MS}ms`
    withTimeout(begin(), CONNECT_TIMEOUT_MS, message).catch(handleConnectFailure)
  })
  const countLatest = useEffectEvent(countOnPageClosing)
  useEffect(() => onPageClosing(() => countLatest()), [])
  const leaveRoom = useEffectEvent(leave)
  useEffect(() => onSignedOut(() => leaveRoom()), [])
  useEffect(() => {
    beginInTime()
    return () => leaveRoom()
  }, [])
  useUnfinishedPractice(getPractice)

  return {
    conv,
    wordBank,
    outcome,
    captureAnalytics,
    endConversation,
    requestHint,
  }
}

function describeSelection() {
  const { selected } = useSelectedTopicStore.getState()
  return {
    topic_source: selected?.kind ?? null,
    user_topic_id: selected?.kind === 'user' ? selected.topic.id : null,
  }
}
