/*
 * Turns messages from the agent into phase events, turn actions and callbacks for the screen. The
 * returned function first handles the end of the conversation, which counts in every phase, then
 * drops everything else while the phase is idle, and finally chooses by message type. Phase
 * changes go through the store's `dispatch`, which may ignore them, while settings of the session
 * go into the turn store.
 */
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import type { ConversationEvents } from '../ConversationApi'
import { cancelClipLoading } from '../playback/audioPlayback'
import { readMessageData } from '../room/readMessageData'
import { SessionInitializedPayloadSchema, type VoiceRoomMessage } from '../room/roomMessages'
import type { ConversationStore } from '../turns/conversationStore'
import type { TurnActions } from './createTurnActions'
import { readTip } from './readTip'
import type { TurnStore } from './turnStore'

interface HandlerOptions extends ConversationEvents {
  store: ConversationStore
  turnStore: TurnStore
  turnActions: TurnActions
  /** Called when the agent is about to close the room. */
  expectEnd: () => void
}

/**
 * Handles the agent's messages. `session_initialized` and those that the engine does not use are passed to
 * `onDataMessage`.
 */
export function createAgentMessageHandler(options: HandlerOptions) {
  const { store, turnStore, turnActions, expectEnd, onDataMessage, onAnalyticsEvent } = options

  function handleSessionInitialized(data: unknown) {
    // Missing data is read as an empty object. If the payload cannot be read, the message is
    // dropped and the phase stays as it is.
    const session = readMessageData(SessionInitializedPayloadSchema, 'session_initialized', data ?? {})
    if (!session) return
    const isResumed = session.is_resumed === true
    // Set before the callbacks and the dispatch, so that whoever reacts to them finds the settings
    // of the new session. With `wasTutorPaused` false, `resumeResponse` asks for a repeat until
    // the tutor is paused again.
    turnStore.setState({
      serverTurnDetectionEnabled: session.server_turn_detection_enabled === true,
      wasTutorPaused: false,
    })
    onDataMessage('session_initialized', session)
    onAnalyticsEvent('started', { is_resumed: isResumed })
    store.dispatch({ type: 'SESSION_INITIALIZED', isResumed })
  }

  function handleTip(type: string, data: unknown) {
    const { phase } = store.getState()
    // Only an explicit false turns tips off; preferences that are not loaded leave them on.
    const tipsOff = useUserPreferencesStore.getState().preferences?.show_tip === false
    // With tips off the raw message goes to the screen, even during a pause. With tips on, a tip
    // that arrives while paused or parked is dropped.
    if (tipsOff) onDataMessage(type, data)
    else if (phase !== 'paused' && phase !== 'parked') turnActions.setSpeakPromptText(readTip(data))
  }

  return ({ type, data }: VoiceRoomMessage) => {
    // Pass this on in every phase. The phase does not change, because the screen ends the conversation.
    if (type === 'conversation_ended' || type === 'session_ended') {
      // Comes first, so that the loss of the room is already expected when the screen reacts. Both
      // message names reach the screen as `conversation_ended`.
      expectEnd()
      onDataMessage('conversation_ended', data)
      return
    }
    if (store.getState().phase === 'idle') return

    switch (type) {
      case 'session_initialized':
        return handleSessionInitialized(data)
      case 'user_speech_started':
        return cancelClipLoading() // playing it would close the microphone
      case 'user_speech_stopped':
        // Has no effect unless `session_initialized` has enabled the agent's turn detection.
        return turnActions.endDetectedTurn()
      case 'ai_response_started':
        // Removes the suggested text even if the store ignores the event below, as it does after
        // an interruption.
        turnActions.setSpeakPromptText(undefined)
        store.dispatch({ type: 'AI_RESPONSE_STARTED' })
        return
      case 'audio_generation_complete':
        store.dispatch({ type: 'AUDIO_GENERATION_COMPLETE' })
        return
      case 'lesson_tip':
      case 'session_tip':
        return handleTip(type, data)
      default:
        onDataMessage(type, data)
    }
  }
}
