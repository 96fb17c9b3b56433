import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { useStore } from 'zustand'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice, useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { getTargetLanguages } from '@/core/texts/languages'
import { interruptPlayback } from './audioPlayback'
import type { ConversationApi, ConversationEvents, TokenFetcher } from './ConversationApi'
import { phaseToStatus } from './conversationPhase'
import { createConversationStore } from './conversationStore'
import { createConversationClock } from './engine/conversationClock'
import { createAgentMessageHandler } from './engine/createAgentMessageHandler'
import { createTurns } from './engine/createTurns'
import { createRoomEntrance } from './engine/roomEntrance'
import { createTurnStore } from './engine/turnStore'
import {
  useAgentSpeech,
  useKeepAwake,
  useOwnSpeech,
  useParkedSilence,
  useResume,
} from './engine/useConversationEffects'
import { useConversationPoseProjection } from './engine/useConversationPoseProjection'
import { useConversationReconnect } from './engine/useConversationReconnect'
import { useConversationSubtitles } from './engine/useConversationSubtitles'
import { useLiveTranscript } from './engine/useLiveTranscript'
import { useMicPermissionGate } from './engine/useMicPermissionGate'
import { usePushToTalk } from './engine/usePushToTalk'
import { MicrophonePermissionDeniedError } from './MicrophonePermissionDeniedError'
import { rest } from './useBrimoCoreStore'
import { useBrimoMagnitudes } from './useBrimoMagnitudes'
import { useLiveKit } from './useLiveKit'
import { useLiveTranscriptStore } from './useLiveTranscriptStore'
import type { VoiceRoomOperations } from './VoiceRoomClient'

/**
 * How long the app stays in the room after a conversation has ended. The tutor sends its last messages in this time,
 * and leaving does not disturb the next screen's animation.
 */
const FAREWELL_MS = 5000

/**
 * The conversation engine: joins a room, takes turns with the tutor, and leaves. All conversations of the new screens
 * use the same instance, one after the other. `events` must be the same in every render, because `createParts` reads it only once.
 */
export function useConversation(events: Required<ConversationEvents>): ConversationApi {
  const livekit = useLiveKit()
  const { agentSpeaking, muteAgentAudio, setMicEnabled, sendData } = livekit
  const [{ store, turn, turns, clock, entrance }] = useState(() => createParts(livekit, events))
  const state = useStore(store)
  const { serverTurnDetectionEnabled, ...shown } = useStore(turn)
  const status = phaseToStatus(state)
  const isListening = state.phase === 'listening'

  const userWaveIntensity = useSharedValue(0)
  const brimoMagnitudes = useBrimoMagnitudes(livekit.agentAudioTrack)
  const handsFree = useUserPreferencesStore(({ preferences }) => preferences?.hands_free_mode ?? true)
  const voice = useTutorVoice()
  const language = useUserActiveLanguage()?.language ?? getTargetLanguages()[0]?.name

  const pushToTalkEnabled = !handsFree && !serverTurnDetectionEnabled
  const pushToTalk = usePushToTalk({
    livekit,
    status,
    promptPlaying: shown.promptPlaying,
    enabled: pushToTalkEnabled,
    stopListening: turns.endSpokenTurn,
  })
  const micGate = useMicPermissionGate(state.phase !== 'idle')
  const rejoin = useConversationReconnect({ store, livekit, entrance })
  const { teardownSubtitles, ...subtitles } = useConversationSubtitles({ store, livekit, status })

  const handleAgentMessage = useEffectEvent(
    createAgentMessageHandler({ ...events, store, turn, turns, agentSpeaking, expectEnd }),
  )
  useEffect(() => livekit.onData((message) => handleAgentMessage(message)), [livekit.onData])
  useLiveTranscript(livekit)
  useAgentSpeech(agentSpeaking, store)
  useOwnSpeech(turn)
  useConversationPoseProjection(state.phase)
  useResume(state.phase, shown.awaitingResumeSpeaking, turn, livekit)
  useParkedSilence(state.phase, store, livekit)
  useKeepAwake(state.phase !== 'idle')
  /** Number of the current conversation. Async code compares it to notice that its own conversation is over. */
  const conversation = useRef(0)
  /** Leaves the room of an ended conversation. Undefined if there is none to leave. */
  const farewell = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(
    () => () => {
      clock.stop()
      clearTimeout(farewell.current)
    },
    [clock],
  )

  function beginConversation({ preserveTranscript = false } = {}) {
    if (farewell.current) leaveRoom()
    conversation.current++
    clock.start()
    store.dispatch({ type: 'BEGIN' })
    clock.restartReports()
    turn.setState({ hasSentFirstMessage: false, serverTurnDetectionEnabled: false, promptPlaying: false })
    turns.setSpeakPromptText(undefined)
    pushToTalk.reset()
    muteAgentAudio(false)
    if (!preserveTranscript) useLiveTranscriptStore.getState().reset()
  }

  async function connectWithToken(fetchToken: TokenFetcher, fetchReconnectToken?: TokenFetcher) {
    const mine = conversation.current
    const isOver = () => conversation.current !== mine || store.getState().phase === 'idle'

    await entrance.clear()
    if (isOver()) return
    // Call this only now. Otherwise the end of the previous room would be mistaken for the loss of this one.
    rejoin.armReconnect(fetchReconnectToken)
    if (!(await micGate.ensure(isOver))) throw new MicrophonePermissionDeniedError()
    if (isOver()) return
    const token = await fetchToken()
    if (isOver()) return
    await entrance.join(token)
    if (isOver()) void entrance.leave()
    else clock.restartReports()
  }

  /**
   * Call this when either side ends the conversation. The room will close, which is then neither retried nor
   * reported. Returns the length in seconds, or undefined if this was already called.
   */
  function expectEnd() {
    livekit.prepareForIntentionalDisconnect()
    livekit.expectEndDisconnect()
    rejoin.disarmReconnect()
    return clock.stop()
  }

  function beginEnd() {
    if (store.getState().phase === 'idle') return false
    muteAgentAudio(true)
    interruptPlayback()
    void setMicEnabled(false)
    teardownSubtitles()
    turns.setSpeakPromptText(undefined)
    store.dispatch({ type: 'CLOSE' })
    const duration = expectEnd()
    // If the tutor ended the conversation, `duration` is undefined and the tutor need not be informed.
    if (duration !== undefined) sendData('end_conversation', { duration })
    pushToTalk.reset()
    micGate.resolve()
    rest()
    farewell.current = setTimeout(leaveRoom, FAREWELL_MS)
    return true
  }

  function endAtOnce() {
    beginEnd()
    rest() // the pose may have changed since an earlier `beginEnd`
    leaveRoom()
  }

  function leaveRoom() {
    clearTimeout(farewell.current)
    farewell.current = undefined
    void entrance.leave()
  }

  return {
    livekit,
    conversationReady: livekit.agentAudioTrack !== undefined,
    status,
    isListening,
    interrupted: state.phase === 'listening' && state.reason === 'interrupt',
    brimoMagnitudes,
    userWaveIntensity,

    ...shown,
    serverTurnDetectionEnabled,
    pushToTalkEnabled,
    pushToTalkActive: pushToTalk.active,
    handlePushToTalkStart: pushToTalk.handleStart,
    handlePushToTalkEnd: pushToTalk.handleEnd,
    autoListeningActive: !pushToTalkEnabled && isListening && !shown.promptPlaying && !pushToTalk.active,
    promptLanguage: language ?? 'Spanish',
    promptVoice: voice,
    ...turns,
    ...subtitles,

    beginConversation,
    connectWithToken,
    setReconnectTokenFetcher: rejoin.armReconnect,
    retryReconnect: rejoin.retryReconnect,
    beginEnd,
    endAtOnce,

    sendData,
    setMicEnabled,
    micPermissionPending: micGate.pending,
    resolveMicPermission: micGate.resolve,
  }
}

/**
 * Creates the parts that live as long as the engine. They use only the room's operations, because its state changes.
 */
function createParts(room: VoiceRoomOperations, { onAnalyticsEvent }: Required<ConversationEvents>) {
  const store = createConversationStore()
  const turn = createTurnStore()
  return {
    store,
    turn,
    turns: createTurns({ store, turn, room, report: onAnalyticsEvent }),
    clock: createConversationClock(store, room.sendData),
    entrance: createRoomEntrance(room),
  }
}
