import { generateRequestId } from '@/core/requestId'
import type { ConversationEvents } from '../ConversationApi'
import type { ConversationStore } from '../conversationStore'
import { useBrimoCoreStore } from '../useBrimoCoreStore'
import { useLiveTranscriptStore } from '../useLiveTranscriptStore'
import type { VoiceRoomOperations } from '../VoiceRoomClient'
import type { TurnStore } from './turnStore'

type TurnOptions = {
  store: ConversationStore
  turn: TurnStore
  room: VoiceRoomOperations
  report: NonNullable<ConversationEvents['onAnalyticsEvent']>
}

/** What the learner does with the turns of a conversation: end one, cut in, hold, ask again. */
export function createTurns({ store, turn, room, report }: TurnOptions) {
  const { sendData, setMicEnabled, muteAgentAudio } = room
  const isPoseHeld = () => useBrimoCoreStore.getState().paused

  function setSpeakPromptText(speakPromptText: string | undefined) {
    turn.setState({ speakPromptText })
  }

  function markFirstMessage() {
    if (turn.getState().hasSentFirstMessage) return
    turn.setState({ hasSentFirstMessage: true })
    report('first_message_sent', {})
  }

  /** The tutor may be heard again. Answers whether it was the learner's turn. */
  function handOver() {
    setSpeakPromptText(undefined)
    muteAgentAudio(false)
    return store.dispatch({ type: 'USER_TURN_ENDED' })
  }

  function endSpokenTurn() {
    handOver()
    markFirstMessage()
    sendData('get_response')
  }

  /** Several stages may stand over one conversation: the first to notice the silence ends the turn. */
  async function handleAutoSilence() {
    if (turn.getState().serverTurnDetectionEnabled || !handOver()) return
    markFirstMessage()
    await setMicEnabled(false)
    sendData('get_response')
  }

  /** The agent has found the end of the turn: it answers without being asked. */
  function endDetectedTurn() {
    if (!turn.getState().serverTurnDetectionEnabled) return
    void setMicEnabled(false)
    if (handOver()) markFirstMessage()
  }

  async function submitTextTurn(typed: string) {
    const text = typed.trim()
    if (!text) return
    await setMicEnabled(false)
    handOver()
    markFirstMessage()
    sendData('submit_text_message', { text })
  }

  function interruptResponse() {
    if (!store.dispatch({ type: 'INTERRUPT' })) return
    muteAgentAudio(true)
    sendData('cancel_response')
  }

  function cancelOngoingResponse() {
    const { phase } = store.getState()
    if (!isPoseHeld() && (phase === 'aiResponding' || phase === 'processing')) interruptResponse()
  }

  function pauseResponse() {
    if (isPoseHeld() || !store.dispatch({ type: 'PAUSE' })) return
    setSpeakPromptText(undefined)
    sendData('pause')
  }

  /** The agent is told only when the character is ready: voice and movement start together. */
  function resumeResponse() {
    if (store.dispatch({ type: 'RESUME' })) turn.setState({ awaitingResumeSpeaking: true })
  }

  function handleInterruptTap() {
    const { phase } = store.getState()
    if (phase === 'paused') resumeResponse()
    else if (phase !== 'parked') interruptResponse()
  }

  function requestRepeat() {
    report('response_repeat_requested', {})
    const state = store.getState()
    // After an interrupt the tutor is muted and its answers are ignored; it must be heard again.
    if (state.phase === 'listening' && state.reason === 'interrupt') {
      muteAgentAudio(false)
      store.dispatch({ type: 'USER_TURN_ENDED' })
    }
    sendData('repeat')
  }

  function requestExplain() {
    const { messages } = useLiveTranscriptStore.getState()
    const prevResponse = messages.findLast(({ role }) => role === 'brimo')?.text ?? ''
    const requestId = generateRequestId()
    report('response_explanation_requested', { request_id: requestId })
    sendData('explain', { previous_response: prevResponse, request_id: requestId })
    return { requestId, prevResponse }
  }

  return {
    setSpeakPromptText,
    setPromptPlaying: (promptPlaying: boolean) => turn.setState({ promptPlaying }),
    endSpokenTurn,
    endDetectedTurn,
    handleAutoSilence,
    submitTextTurn,
    interruptResponse,
    cancelOngoingResponse,
    pauseResponse,
    resumeResponse,
    handleInterruptTap,
    requestRepeat,
    requestExplain,
    // A paused answer already holds the conversation.
    park: () => store.getState().phase === 'paused' || store.dispatch({ type: 'PARK' }),
    unpark: (aiResponds: boolean) => store.dispatch({ type: 'UNPARK', aiResponds }),
  }
}
export type Turns = ReturnType<typeof createTurns>
