import { generateRequestId } from '@/core/requestId'
import type { ConversationEvents } from '../ConversationApi'
import type { VoiceRoomOperations } from '../room/VoiceRoomClient'
import type { ConversationStore } from '../turns/conversationStore'
import { useBrimoCoreStore } from '../tutor/useBrimoCoreStore'
import { useLiveTranscriptStore } from '../tutor/useLiveTranscriptStore'
import type { TurnStore } from './turnStore'

type TurnOptions = {
  store: ConversationStore
  turnStore: TurnStore
  room: VoiceRoomOperations
  report: ConversationEvents['onAnalyticsEvent']
}

/** Creates the functions with which the learner ends a turn, and interrupts, pauses or repeats the tutor. */
export function createTurnActions({ store, turnStore, room, report }: TurnOptions) {
  const { sendData, setMicEnabled, muteAgentAudio } = room
  const isCharacterPaused = () => useBrimoCoreStore.getState().paused

  function setSpeakPromptText(speakPromptText: string | undefined) {
    turnStore.setState({ speakPromptText })
  }

  function markFirstMessage() {
    if (turnStore.getState().hasSentFirstMessage) return
    turnStore.setState({ hasSentFirstMessage: true })
    report('first_message_sent', {})
  }

  /** Ends the learner's turn and unmutes the tutor. Returns false if it was not the learner's turn. */
  function endLearnerTurn() {
    setSpeakPromptText(undefined)
    muteAgentAudio(false)
    return store.dispatch({ type: 'USER_TURN_ENDED' })
  }

  /**
   * Ends the learner's turn after a silence, or when they release the talk button. While two screens show the
   * conversation, both call this: only the first call has an effect.
   */
  async function handleAutoSilence() {
    if (turnStore.getState().serverTurnDetectionEnabled || !endLearnerTurn()) return
    markFirstMessage()
    await setMicEnabled(false)
    sendData('get_response')
  }

  /** Ends the learner's turn after the agent has detected its end. The agent then answers without `get_response`. */
  function endDetectedTurn() {
    if (!turnStore.getState().serverTurnDetectionEnabled) return
    void setMicEnabled(false)
    if (endLearnerTurn()) markFirstMessage()
  }

  async function submitTextTurn(typed: string) {
    const text = typed.trim()
    if (!text) return
    await setMicEnabled(false)
    endLearnerTurn()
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
    if (!isCharacterPaused() && (phase === 'aiResponding' || phase === 'processing')) interruptResponse()
  }

  function pauseResponse() {
    if (isCharacterPaused() || !store.dispatch({ type: 'PAUSE' })) return
    setSpeakPromptText(undefined)
    turnStore.setState({ wasTutorPaused: true })
    sendData('pause')
  }

  /**
   * `useResumeWhenReady` sends `resume` to the agent when the character is ready, so that voice and movement start
   * together.
   */
  function resumeResponse() {
    if (!turnStore.getState().wasTutorPaused) return repeatAnswer()
    if (store.dispatch({ type: 'RESUME' })) turnStore.setState({ awaitingResumeSpeaking: true })
  }

  /** Resumes or interrupts the tutor. */
  function handleInterruptTap() {
    const { phase } = store.getState()
    if (phase === 'paused') resumeResponse()
    else if (phase !== 'parked') interruptResponse()
  }

  function requestRepeat() {
    if (store.getState().phase === 'idle') return // the conversation ended while the help sheet was closing
    report('response_repeat_requested', {})
    repeatAnswer()
  }

  function repeatAnswer() {
    store.dispatch({ type: 'REPEAT' })
    // Always unmute: after an interruption and a short loss of the connection, the phase no longer says "interrupt".
    muteAgentAudio(false)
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
    // A paused answer counts as parked.
    park: () => store.getState().phase === 'paused' || store.dispatch({ type: 'PARK' }),
    unpark: ({ tutorAnswers }: { tutorAnswers: boolean }) => store.dispatch({ type: 'UNPARK', tutorAnswers }),
  }
}
export type TurnActions = ReturnType<typeof createTurnActions>
