import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { useStore } from 'zustand'
import { onSignedOut } from '@/core/account/useAuth'
import { ROUTER_COMMANDS } from '@/core/records/router'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice, useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { getTargetLanguages } from '@/core/texts/languages'
import { useLatestRef } from '@/core/useLatestRef'
import { useDeferUntil } from '@/design/motion/useDeferUntil'
import { onPageClosing } from '@/platform/runtime/pageClosing'
import { awakeNow } from './awakeNow'
import type { ConversationApi, ConversationEvents, TokenFetcher } from './ConversationApi'
import { createAgentMessageHandler } from './engine/createAgentMessageHandler'
import { createTurnActions } from './engine/createTurnActions'
import { createTurnStore } from './engine/turnStore'
import {
  useClipsEndWithTurn,
  useDurationReports,
  useKeepAwake,
  useParkedSilence,
  usePromptPlaying,
  useResumeWhenReady,
} from './engine/useConversationEffects'
import { useConversationPoseProjection } from './engine/useConversationPoseProjection'
import { useConversationReconnect } from './engine/useConversationReconnect'
import { useConversationSubtitles } from './engine/useConversationSubtitles'
import { useLiveTranscript } from './engine/useLiveTranscript'
import { useMicPermissionGate } from './engine/useMicPermissionGate'
import { usePushToTalk } from './engine/usePushToTalk'
import { getTalkPractice, measureTalk } from './measureTalk'
import { interruptPlayback } from './playback/audioPlayback'
import { MicrophonePermissionDeniedError } from './room/MicrophonePermissionDeniedError'
import { useLiveKit } from './room/useLiveKit'
import type { VoiceRoomOperations } from './room/VoiceRoomClient'
import { getHeldState, phaseToStatus } from './turns/conversationPhase'
import { createConversationStore } from './turns/conversationStore'
import { useTutorSpeech } from './turns/useTutorSpeech'
import { showIdlePose } from './tutor/useBrimoCoreStore'
import { useBrimoMagnitudes } from './tutor/useBrimoMagnitudes'
import { useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'

/**
 * How long the app stays in the room after a conversation has ended. The tutor sends its last messages in this time,
 * and leaving does not disturb the next screen's animation.
 */
const LEAVE_DELAY_MS = 5000

/**
 * The conversation engine: joins a room, takes turns with the tutor, and leaves. All conversations of the new screens
 * use the same instance, one after the other. On the classic screens, each conversation has its own.
 */
export function useConversation(events: ConversationEvents): ConversationApi {
  const livekit = useLiveKit()
  const { muteAgentAudio, setMicEnabled, sendData } = livekit
  const latestEvents = useLatestRef(events)
  const [{ store, turnStore, turnActions }] = useState(() =>
    createEngineParts(livekit, (event, properties) => latestEvents.current.onAnalyticsEvent(event, properties)),
  )
  const state = useStore(store)
  const { serverTurnDetectionEnabled, ...turnState } = useStore(turnStore)
  const status = phaseToStatus(state)
  const isListening = state.phase === 'listening'
  const heldPhase = getHeldState(state)?.phase

  const userWaveIntensity = useSharedValue(0)
  const brimoMagnitudes = useBrimoMagnitudes(livekit.agentAudioTrack)
  const handsFree = useUserPreferencesStore(({ preferences }) => preferences?.hands_free_mode ?? true)
  const voice = useTutorVoice()
  const language = useUserActiveLanguage()?.language ?? getTargetLanguages()[0]?.name

  const pushToTalkEnabled = !handsFree && !serverTurnDetectionEnabled
  const pushToTalk = usePushToTalk({
    livekit,
    status,
    promptPlaying: turnState.promptPlaying,
    enabled: pushToTalkEnabled,
    endTurn: turnActions.handleAutoSilence,
  })
  const micGate = useMicPermissionGate(state.phase !== 'idle')
  const rejoin = useConversationReconnect(store, livekit)
  const whenRoomIsConnected = useDeferUntil(livekit.connectionState === 'connected')
  const { showsSubtitles, ...subtitles } = useConversationSubtitles(store, livekit)

  const handleAgentMessage = useEffectEvent(
    createAgentMessageHandler({ ...events, store, turnStore, turnActions, expectEnd }),
  )
  useEffect(() => livekit.onData((message) => handleAgentMessage(message)), [livekit.onData])
  useLiveTranscript(livekit)
  usePromptPlaying(turnStore)
  useClipsEndWithTurn(state.phase)
  useTutorSpeech({ livekit, state, isAwaitingCharacter: turnState.awaitingResumeSpeaking, dispatch: store.dispatch })
  useConversationPoseProjection(heldPhase ?? state.phase, state.phase === 'aiResponding' && state.wasHeard === true)
  useResumeWhenReady(state.phase, turnState.awaitingResumeSpeaking, turnStore, livekit)
  useParkedSilence(heldPhase === 'parked', store, livekit)
  useKeepAwake(state.phase !== 'idle')
  useDurationReports(livekit, state.phase !== 'idle')

  // Ends the conversation as if the tutor had left, so that its screen counts the practice and leaves the room.
  const endWithoutLearner = useEffectEvent(() => {
    if (state.phase !== 'idle') events.onDataMessage('conversation_ended', undefined)
  })
  useEffect(() => onPageClosing(() => endWithoutLearner()), [])
  useEffect(() => onSignedOut(() => endWithoutLearner()), [])
  useUnfinishedPractice(() => (state.phase === 'idle' ? undefined : getTalkPractice()))

  /** Number of the current conversation. Async code compares it to notice that its own conversation is over. */
  const conversationNumber = useRef(0)
  /** Runs until the app leaves the room of an ended conversation. */
  const leaveTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const endOnUnmount = useEffectEvent(endAndLeaveRoom)
  useEffect(() => () => endOnUnmount(), [])

  function beginConversation({ preserveTranscript = false } = {}) {
    if (leaveTimer.current) leaveRoom()
    interruptPlayback()
    conversationNumber.current++
    useLiveTranscriptStore.setState({ startedAt: awakeNow() })
    store.dispatch({ type: 'BEGIN' })
    turnStore.setState({ hasSentFirstMessage: false, serverTurnDetectionEnabled: false, promptPlaying: false })
    turnActions.setSpeakPromptText(undefined)
    muteAgentAudio(false)
    if (!preserveTranscript) useLiveTranscriptStore.getState().reset()
  }

  /** Returns a function that returns whether the current conversation has ended since. */
  function watchForEnd() {
    const ownNumber = conversationNumber.current
    return () => conversationNumber.current !== ownNumber || store.getState().phase === 'idle'
  }

  async function connectWithToken(fetchToken: TokenFetcher, fetchReconnectToken?: TokenFetcher) {
    const isOver = watchForEnd()
    await joinRoom(fetchToken, isOver).finally(() => {
      // Call this only now, because a room that is lost before is handled by the caller.
      if (!isOver()) rejoin.armReconnect(fetchReconnectToken)
    })
  }

  async function joinRoom(fetchToken: TokenFetcher, isOver: () => boolean) {
    if (!(await micGate.waitForPermission(isOver))) throw new MicrophonePermissionDeniedError()
    if (isOver()) return
    const token = await fetchToken()
    if (isOver()) return
    await livekit.connect(token).catch((error) => {
      if (!isOver()) throw error // otherwise, the end of the conversation has cancelled the join
    })
  }

  function declineProposal(data?: Record<string, never>) {
    const isOver = watchForEnd()
    whenRoomIsConnected(() => {
      if (!isOver()) sendData(ROUTER_COMMANDS.CANCEL, data)
    })
  }

  /** Call this when either side ends the conversation. Losing the room is then neither retried nor reported as an error. */
  function expectEnd() {
    livekit.prepareForIntentionalDisconnect()
    livekit.expectEndDisconnect()
    rejoin.disarmReconnect()
  }

  function beginEnd() {
    if (store.getState().phase === 'idle') return false
    muteAgentAudio(true)
    interruptPlayback()
    void setMicEnabled(false)
    turnActions.setSpeakPromptText(undefined)
    store.dispatch({ type: 'CLOSE' })
    expectEnd()
    sendData('end_conversation', { duration: measureTalk().duration })
    micGate.stopAsking()
    showIdlePose()
    leaveTimer.current = setTimeout(leaveRoom, LEAVE_DELAY_MS)
    return true
  }

  function endAndLeaveRoom() {
    beginEnd()
    showIdlePose() // the pose may have changed since an earlier `beginEnd`
    leaveRoom()
  }

  function leaveRoom() {
    clearTimeout(leaveTimer.current)
    leaveTimer.current = undefined
    void livekit.disconnect()
  }

  return {
    livekit,
    conversationReady: livekit.agentAudioTrack !== undefined,
    status,
    isListening,
    interrupted: state.phase === 'listening' && state.reason === 'interrupt',
    brimoMagnitudes,
    userWaveIntensity,

    ...turnState,
    serverTurnDetectionEnabled,
    pushToTalkEnabled,
    pushToTalkActive: pushToTalk.active,
    handlePushToTalkStart: pushToTalk.handleStart,
    handlePushToTalkEnd: pushToTalk.handleEnd,
    autoListeningActive: !pushToTalkEnabled && isListening && !turnState.promptPlaying && !pushToTalk.active,
    promptLanguage: language ?? 'Spanish',
    promptVoice: voice,
    ...turnActions,
    declineProposal,
    ...subtitles,
    subtitlesOpen: showsSubtitles && state.phase !== 'idle' && state.phase !== 'connecting',

    beginConversation,
    connectWithToken,
    setReconnectTokenFetcher: rejoin.armReconnect,
    retryReconnect: rejoin.retryReconnect,
    beginEnd,
    endAndLeaveRoom,

    sendData,
    setMicEnabled,
    micPermissionPending: micGate.mustAsk,
    resolveMicPermission: micGate.stopAsking,
  }
}

/**
 * Creates the parts that live as long as the engine. They use only the room's operations, because its state changes.
 */
function createEngineParts(room: VoiceRoomOperations, report: ConversationEvents['onAnalyticsEvent']) {
  const store = createConversationStore()
  const turnStore = createTurnStore()
  return {
    store,
    turnStore,
    turnActions: createTurnActions({ store, turnStore, room, report }),
  }
}
