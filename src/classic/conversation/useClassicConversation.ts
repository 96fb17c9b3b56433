import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStore } from 'zustand'
import { ConversationEntrySchema } from '@/core/records/conversation'
import { captureError } from '@/core/report'
import { generateRequestId } from '@/core/requestId'
import { useHandsFreeMode } from '@/core/stores/useUserPreferencesStore'
import { useLatestRef } from '@/design/useLatestRef'
import { type Timer, useTimer } from '@/design/useTimer'
import { triggerHapticNotification } from '@/platform/haptics'
import { startTrace, stopTrace } from '@/platform/performanceTraces'
import { createConversationStore } from '@/voice/conversationStore'
import { createTurnActions } from '@/voice/engine/createTurnActions'
import { readTip } from '@/voice/engine/readTip'
import { createRoomJoiner } from '@/voice/engine/roomJoiner'
import { createTurnStore } from '@/voice/engine/turnStore'
import { useClipsEndWithTurn, useKeepAwake, usePromptPlaying } from '@/voice/engine/useConversationEffects'
import { useConversationReconnect } from '@/voice/engine/useConversationReconnect'
import { readMessageData } from '@/voice/readMessageData'
import { TranscriptUpdateSchema, type VoiceRoomMessage } from '@/voice/roomMessages'
import { useLiveKit } from '@/voice/useLiveKit'
import { useTutorSpeech } from '@/voice/useTutorSpeech'
import type { VoiceRoomOperations } from '@/voice/VoiceRoomClient'
import { useSafeModal } from '../controls/useSafeModal'
import { lastTranscriptText, useTranscriptStore } from '../transcript/useTranscriptStore'
import type { ClassicConversationOptions, ClassicSessionInfo } from './conversationOptions'
import { readSession } from './readSession'
import { useConversationEnd } from './useConversationEnd'
import { useSubtitleWords } from './useSubtitleWords'

const REJOIN_TIMEOUT_MS = 20_000
const DURATION_REPORT_MS = 15_000

export type ClassicConversation = ReturnType<typeof useClassicConversation>

/**
 * Runs a conversation while its screen is mounted. Turns, the voice room and reconnecting work as on the new screens.
 * Only the end differs: see `useConversationEnd`.
 */
export function useClassicConversation(options: ClassicConversationOptions) {
  const { token, getReconnectToken, onMessage, report } = options
  const latestReport = useLatestRef(report)
  const livekit = useLiveKit()
  const { sendData, onData } = livekit
  const handsFree = useHandsFreeMode()
  const [{ store, turnStore, turnActions, roomJoiner }] = useState(() =>
    createVoiceEngine(livekit, (event, properties) => latestReport.current(event, properties)),
  )
  const state = useStore(store)
  const { phase } = state
  const { speakPromptText: tip, promptPlaying } = useStore(turnStore)
  const [session, setSession] = useState<ClassicSessionInfo | null>(null)
  const subtitles = useSubtitleWords(livekit, store)
  const rejoin = useConversationReconnect({
    store,
    livekit,
    roomJoiner,
    timeoutMs: REJOIN_TIMEOUT_MS,
    onFailure: (error) => captureError('[Conversation] Reconnect failed', error),
  })
  const timer = useRef<Timer>(null)
  const { startTimer } = useTimer({ ref: timer })
  const turnNumber = useRef(0)
  useKeepAwake(true)
  usePromptPlaying(turnStore)
  useClipsEndWithTurn(phase)

  const { shownPhase, end, finish } = useConversationEnd({
    ...options,
    livekit,
    phase,
    session,
    timer,
    disarmReconnect: rejoin.disarmReconnect,
  })
  const { showSafeModal } = useSafeModal()

  /** Joins the room. If that fails, tries it once more with another token, and then offers a retry. */
  const join = useEffectEvent((firstToken: string | null) => {
    rejoin.armReconnect(async () => (await getReconnectToken()).token)
    if (firstToken === null) void rejoin.retryReconnect()
    else roomJoiner.join(firstToken).catch(rejoin.retryReconnect)
  })
  const stopJoining = useEffectEvent(rejoin.disarmReconnect)
  useEffect(() => {
    const isBeingCreated = token === undefined
    if (isBeingCreated) return
    join(token)
    return () => stopJoining()
  }, [token])

  function handleSessionInitialized(data: unknown) {
    const { session: newSession, isResumed, transcript } = readSession(data)
    setSession(newSession)
    startTimer()
    if (!session) triggerHapticNotification('success')
    report('started', { is_resumed: isResumed })
    if (isResumed) useTranscriptStore.getState().setTranscript(transcript)
    else startTrace('convo_init', { hands_free_mode: String(handsFree) })
    store.dispatch({ type: 'SESSION_INITIALIZED', isResumed })
  }

  const handleMessage = useEffectEvent(({ type, data }: VoiceRoomMessage) => {
    switch (type) {
      case 'conversation_ended':
      case 'session_ended':
        return finish()
      case 'session_initialized':
        return handleSessionInitialized(data)
      case 'ai_response_started':
        if (store.dispatch({ type: 'AI_RESPONSE_STARTED' })) stopTraces()
        return
      case 'audio_generation_complete':
        store.dispatch({ type: 'AUDIO_GENERATION_COMPLETE' })
        return
      case 'new_conversation_item':
      case 'update_convo_transcript':
        return updateTranscript(type, data)
      case 'lesson_tip':
      case 'session_tip':
        return turnActions.setSpeakPromptText(readTip(data))
      default:
        onMessage(type, data)
    }
  })
  useEffect(() => onData((message) => handleMessage(message)), [onData])

  useTutorSpeech({ livekit, state, dispatch: store.dispatch })

  useEffect(() => {
    const reportDuration = () => sendData('duration_update', { duration: timer.current?.getDuration() ?? 0 })
    const interval = setInterval(reportDuration, DURATION_REPORT_MS)
    return () => {
      clearInterval(interval)
      stopTraces({ component_unmounted: 'true' })
      useTranscriptStore.getState().resetTranscript()
    }
  }, [sendData])

  return {
    phase: shownPhase,
    session,
    tip,
    /** Whether the app is playing a text aloud. */
    promptPlaying,
    subtitles,
    timer,
    livekit,
    handsFree,
    end,
    /** Shows a modal. It closes when the conversation ends. */
    showTrackedModal: showSafeModal,
    retry: rejoin.retryReconnect,

    /** Call this when the learner has finished speaking. */
    endSpokenTurn() {
      turnNumber.current++
      const attributes = { hands_free_mode: String(handsFree), turn_number: String(turnNumber.current) }
      startTrace('ai_response', attributes)
      turnActions.endSpokenTurn()
    },
    interrupt() {
      if (phase !== 'aiResponding') return
      stopTrace('ai_response', { interrupted: 'true' })
      turnActions.interruptResponse()
    },
    /** Asks the tutor to repeat its last answer more slowly. */
    repeat: turnActions.requestRepeat,
    /** Returns what `ResponseExplanation` needs to ask the tutor for an explanation. */
    prepareExplanation() {
      const requestId = generateRequestId()
      report('response_explanation_requested', { request_id: requestId })
      return { requestId, prevResponse: lastTranscriptText() }
    },
  }
}

/** Creates the parts of the voice engine. They only use the room's functions, which stay the same in every render. */
function createVoiceEngine(room: VoiceRoomOperations, report: ClassicConversationOptions['report']) {
  const store = createConversationStore()
  store.dispatch({ type: 'BEGIN' })
  const turnStore = createTurnStore()
  return {
    store,
    turnStore,
    turnActions: createTurnActions({ store, turnStore, room, report }),
    roomJoiner: createRoomJoiner(room),
  }
}

function updateTranscript(type: 'new_conversation_item' | 'update_convo_transcript', data: unknown) {
  const { addTranscriptEntry, updateTranscriptEntry } = useTranscriptStore.getState()
  if (type === 'new_conversation_item') {
    const entry = readMessageData(ConversationEntrySchema, type, data)
    if (entry) addTranscriptEntry(entry)
    return
  }
  const update = readMessageData(TranscriptUpdateSchema, type, data)
  if (update) updateTranscriptEntry(update.id, update)
}

function stopTraces(attributes?: Record<string, string>) {
  stopTrace('convo_init', attributes)
  stopTrace('ai_response', attributes)
}
