import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import type { LibraryTopic } from '@/core/records/topic'
import { type InsertVocabItem, OfferedVocabItemSchema } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import { withTimeout } from '@/core/waiting'
import { type AnalyticsProperties, analytics } from '@/platform/analytics'
import { isRemembered, onPageClosing, rememberForReload } from '@/platform/pageClosing'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { awakeNow } from '@/voice/awakeNow'
import { joinConversation, takeOverConversation } from '@/voice/joinConversation'
import { measureTalk } from '@/voice/measureTalk'
import { readMessageData } from '@/voice/readMessageData'
import type { SessionInitializedPayload } from '@/voice/roomMessages'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import { useSelectedTopicStore } from '../topic/useSelectedTopicStore'
import { type CustomConversationKind, pollResults } from './customConversation'

const CONNECT_TIMEOUT_MS = 15_000
const TURNS_FOR_A_HINT = 3
const COUNTED = 'practice_counted_'
const OVER = 'conversation_over_'

/** It has ended: a page that is loaded anew still knows it. */
export const wasOver = (id: number | undefined) => isRemembered(`${OVER}${id}`)

/** What remains of a conversation that has ended. The results follow later, or never. */
export type Outcome<Results> = { elapsedSeconds: number; results?: Results; newStreak?: number }

type Talk = {
  stage: 'talking' | 'over' | 'left'
  id: number | undefined
  startedAt: number
  hasResults: boolean
}

type Options<Results> = {
  kind: CustomConversationKind<Results>
  /** The conversation that a free chat has become: it goes on in the same room, with the same transcript. */
  conversationId: number | undefined
  /** Without a conversation, one is made about this. */
  topic: LibraryTopic | undefined
  /** It has ended before a word was said: there is nothing to look back on. */
  onLeave: () => void
}

/** A lesson or a roleplay, from its first word to its results. It ends when its screen goes. */
export function useCustomConversation<Results>({ kind, conversationId, topic, onLeave }: Options<Results>) {
  const { mode } = kind
  const { conv, registerConnectedHandler, registerDataMessageHandler } = useConversationContext()
  const [wordBank, setWordBank] = useState<InsertVocabItem[]>([])
  const [outcome, setOutcome] = useState<Outcome<Results>>()
  const [selection] = useState(describeSelection)
  // Read and changed by what comes late. "left": nobody waits for it any longer.
  const talk = useRef<Talk>({ stage: 'talking', id: conversationId, startedAt: 0, hasResults: false })

  function captureAnalytics(event: string, properties?: AnalyticsProperties) {
    const id = talk.current.id === undefined ? null : String(talk.current.id)
    analytics.capture(`chat_${event}`, { mode, chat_id: id, ...selection, ...properties })
  }
  useConversationAnalyticsHandler(captureAnalytics)

  function adopt(id: number) {
    talk.current.id = id
    if (talk.current.stage === 'talking')
      useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode })
  }

  async function begin() {
    talk.current.startedAt = awakeNow()
    conv.beginConversation({ preserveTranscript: conversationId !== undefined })
    const { connect, create } = kind
    if (conversationId !== undefined) {
      adopt(conversationId)
      await takeOverConversation(conv, { id: conversationId, connect })
    } else if (topic) {
      await joinConversation(conv, { create: (client) => create(topic, client), connect, onCreated: adopt })
    }
  }

  function fail(error: unknown) {
    if (talk.current.stage !== 'talking') return
    talk.current.stage = 'over'
    captureError(`[${mode}] createSession/connect failed`, error)
    captureAnalytics('connect_failed', { error_message: error instanceof Error ? error.message : String(error) })
    onLeave()
  }

  function keepResults(results: Results | undefined) {
    if (results === undefined || talk.current.stage === 'left' || talk.current.hasResults) return
    talk.current.hasResults = true
    setOutcome((known) => known && { ...known, results })
  }

  async function count(practice: PracticeToCount) {
    const counted = `${COUNTED}${talk.current.id}`
    if (isRemembered(counted)) return undefined
    rememberForReload(counted)
    return countPractice(practice)
  }

  /** What the running talk counts for if nobody comes back to it. */
  function getPractice(): PracticeToCount | undefined {
    const { duration, spokenTurns } = measureTalk(talk.current.startedAt)
    if (talk.current.stage !== 'talking' || spokenTurns === 0) return undefined
    return { type: mode, duration, practiceData: { spokenTurns } }
  }

  /** Nobody may come back to the talk. Whoever has only loaded the page anew goes on with it. */
  function countWithPage() {
    const practice = getPractice()
    if (practice) void count(practice)
  }

  /** Once, whichever of tutor and learner comes first. */
  function finish(cause: 'server_ended' | 'user_closed') {
    if (talk.current.stage !== 'talking') return
    talk.current.stage = 'over'
    conv.beginEnd()
    const { duration, spokenTurns } = measureTalk(talk.current.startedAt)
    captureAnalytics('ended', { duration, spoken_turns: spokenTurns, cause })
    setOutcome({ elapsedSeconds: duration })

    const { id } = talk.current
    if (id !== undefined) {
      rememberForReload(`${OVER}${id}`)
      const fetchResults = () => kind.fetchResults(id)
      // The tutor may have looked through the conversation before it ended it.
      if (cause === 'server_ended') fetchResults().then(keepResults, () => {})
      pollResults(fetchResults, () => talk.current.stage !== 'left' && !talk.current.hasResults)
        .then(keepResults, (error) => {
          if (!talk.current.hasResults) captureError(`[${mode}] results fetch exhausted`, error)
        })
        .then(() => invalidateAfterConversationEnd()) // by now the server counts it
    }
    void count({ type: mode, duration, practiceData: { spokenTurns } }).then((newStreak) => {
      if (talk.current.stage !== 'left') setOutcome((known) => known && { ...known, newStreak })
    })
  }

  function endConversation() {
    if (talk.current.stage !== 'talking') return
    if (useLiveTranscriptStore.getState().messages.length > 0) return finish('user_closed')
    talk.current.stage = 'over'
    onLeave()
  }

  function leave() {
    if (talk.current.stage === 'left') return
    // Whatever takes the screen away, what the learner has said counts.
    if (measureTalk(talk.current.startedAt).spokenTurns > 0) finish('user_closed')
    talk.current.stage = 'left'
    conv.endAtOnce()
  }

  /** Shows the learner something that they could say next. */
  async function requestHint() {
    captureAnalytics('response_suggestion_requested')
    const turns = useLiveTranscriptStore.getState().messages.slice(-TURNS_FOR_A_HINT)
    const conversationHistory = turns.map(({ role, text }) => ({
      role: role === 'brimo' ? ('assistant' as const) : ('user' as const),
      message: text,
    }))
    try {
      const suggestion = await fetchResponseSuggestion({ conversationHistory, randomize: false })
      if (talk.current.stage === 'talking') conv.setSpeakPromptText(suggestion)
    } catch (error) {
      captureError(`[${mode}] fetchResponseSuggestion failed`, error)
    }
  }

  const onConnected = useEffectEvent((session: SessionInitializedPayload) => {
    if (session.word_bank) setWordBank(session.word_bank.flatMap(readOfferedWord))
  })
  useEffect(() => registerConnectedHandler((session) => onConnected(session)), [registerConnectedHandler])
  const onMessage = useEffectEvent((type: string) => {
    if (type === 'conversation_ended') finish('server_ended')
  })
  useEffect(() => registerDataMessageHandler((type) => onMessage(type)), [registerDataMessageHandler])

  const open = useEffectEvent(() => {
    const message = `[${mode}] connect timed out after ${CONNECT_TIMEOUT_MS}ms`
    withTimeout(begin(), CONNECT_TIMEOUT_MS, message).catch(fail)
  })
  const countInTime = useEffectEvent(countWithPage)
  useEffect(() => onPageClosing(() => countInTime()), [])
  const close = useEffectEvent(leave)
  useEffect(() => onSignedOut(() => close()), [])
  useEffect(() => {
    open()
    return () => close()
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

const readOfferedWord = (word: unknown) => readMessageData(OfferedVocabItemSchema, 'word_bank', word) ?? []

function describeSelection() {
  const { selected } = useSelectedTopicStore.getState()
  return {
    topic_source: selected?.kind ?? null,
    user_topic_id: selected?.kind === 'user' ? selected.topic.id : null,
  }
}
