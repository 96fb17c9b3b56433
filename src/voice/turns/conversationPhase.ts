/**
 * "parked": both sides are muted, while a sheet or another screen asks the learner something. "paused": the learner has
 * paused the tutor's answer.
 */
type HeldState = { phase: 'parked' } | { phase: 'paused'; generationComplete: boolean }

export type ConversationState =
  | HeldState
  | { phase: 'idle' }
  | { phase: 'connecting' }
  /**
   * The tutor's answer has not started. "turn": it follows the learner's turn. "repeat": the learner wants to hear the
   * last answer again, and may still hear its old voice for a moment. "joined": the app has just joined the room. The
   * tutor may already be speaking, or start without being asked.
   */
  | { phase: 'processing'; reason: 'turn' | 'repeat' | 'joined' }
  | { phase: 'listening'; reason: 'prompt' | 'interrupt' }
  /**
   * `generationComplete`: the agent has generated all audio of the answer. The learner may not hear any of it yet.
   * `wasHeard`: the voice has begun, so the tutor's turn ends when it stops.
   */
  | { phase: 'aiResponding'; generationComplete: boolean; wasHeard?: boolean }
  /** `held`: the state to restore when the room is back. */
  | { phase: 'reconnecting' | 'connectFailed'; held?: HeldState }

export type ConversationEvent =
  | { type: 'CLOSE' | 'BEGIN' }
  | { type: 'CONNECTION_LOST' | 'RECONNECTED' | 'RECONNECT_FAILED' }
  | { type: 'SESSION_INITIALIZED'; isResumed: boolean }
  | { type: 'AI_RESPONSE_STARTED' | 'AUDIO_GENERATION_COMPLETE' | 'TUTOR_HEARD' | 'TUTOR_SILENT' }
  | { type: 'USER_TURN_ENDED' | 'INTERRUPT' | 'PAUSE' | 'RESUME' | 'REPEAT' | 'PARK' }
  | { type: 'UNPARK'; tutorAnswers: boolean }

const STATUS_OF_PHASE = {
  idle: 'IDLE',
  connecting: 'CONNECTING',
  aiResponding: 'AI_RESPONDING',
  paused: 'AI_RESPONDING',
  parked: 'PARKED',
  processing: 'AI_PROCESSING',
  listening: 'LISTENING',
  reconnecting: 'RECONNECTING',
  connectFailed: 'CONNECT_FAILED',
} as const satisfies Record<ConversationState['phase'], string>

/** The state that screens see. A paused answer has the same status as one that is being spoken. */
export type ConversationStatus = (typeof STATUS_OF_PHASE)[ConversationState['phase']]

export const INITIAL_CONV_STATE: ConversationState = { phase: 'idle' }

export function phaseToStatus(state: ConversationState): ConversationStatus {
  return STATUS_OF_PHASE[state.phase]
}

/** Returns whether the tutor can receive messages. */
export function isConnected(status: ConversationStatus) {
  return status !== 'IDLE' && status !== 'CONNECTING' && status !== 'RECONNECTING' && status !== 'CONNECT_FAILED'
}

/** Returns true if the learner has stopped the tutor. The rest of its answer must then be ignored. */
export function isInterruptGated(state: ConversationState) {
  return (
    state.phase === 'paused' ||
    state.phase === 'parked' ||
    (state.phase === 'listening' && state.reason === 'interrupt')
  )
}

/** Returns the held state, even while the room is lost, or undefined if the conversation is not held. */
export function getHeldState(state: ConversationState): HeldState | undefined {
  if (state.phase === 'reconnecting' || state.phase === 'connectFailed') return state.held
  return state.phase === 'parked' || state.phase === 'paused' ? state : undefined
}

/** Returns the next state. If the event has no effect, this is the same object, so that callers can detect it. */
export function reduce(state: ConversationState, event: ConversationEvent): ConversationState {
  if (event.type === 'CLOSE') return { phase: 'idle' }
  if (event.type === 'BEGIN') return { phase: 'connecting' }
  if (state.phase === 'idle') return state
  if (event.type === 'CONNECTION_LOST') return { phase: 'reconnecting', held: getHeldState(state) }

  switch (state.phase) {
    case 'reconnecting':
    case 'connectFailed':
      return waitForRoom(state, event)
    case 'parked':
      if (event.type !== 'UNPARK') return state
      return event.tutorAnswers ? responding({ generationComplete: false }) : listening('prompt')
    default:
      return takeTurn(state, event)
  }
}

type LostState = Extract<ConversationState, { phase: 'reconnecting' | 'connectFailed' }>

/** While the room is lost, screens can still open and close, and with them park and unpark the conversation. */
function waitForRoom(state: LostState, event: ConversationEvent): ConversationState {
  const { phase, held } = state
  switch (event.type) {
    case 'RECONNECTED':
      return held ?? JUST_JOINED
    case 'SESSION_INITIALIZED': // before the rejoin has finished, or from a tutor that was very late
      return held ?? startSession(event)
    case 'RECONNECT_FAILED':
      return { phase: 'connectFailed', held }
    case 'PARK':
      return { phase, held: held ?? { phase: 'parked' } }
    case 'UNPARK':
      return held?.phase === 'parked' ? { phase } : state
    default:
      return state
  }
}

type TurnState = Exclude<ConversationState, LostState | { phase: 'idle' | 'parked' }>

function takeTurn(state: TurnState, event: ConversationEvent): ConversationState {
  const { phase } = state
  switch (event.type) {
    case 'SESSION_INITIALIZED':
      if (isInterruptGated(state)) return state
      return startSession(event)
    case 'AI_RESPONSE_STARTED':
      // During the learner's turn, wait for the voice: after a lost connection, messages of old answers may arrive.
      if (phase === 'listening' || phase === 'paused') return state
      return responding({ generationComplete: false, wasHeard: isHeardBeforeMessages(state) })
    case 'AUDIO_GENERATION_COMPLETE':
      if (phase === 'connecting') return responding({ generationComplete: true })
      return phase === 'aiResponding' || phase === 'paused' ? { ...state, generationComplete: true } : state
    case 'TUTOR_HEARD':
      return hearTutor(state)
    case 'TUTOR_SILENT':
      return phase === 'aiResponding' || phase === 'processing' ? listening('prompt') : state
    case 'USER_TURN_ENDED':
      return phase === 'listening' ? { phase: 'processing', reason: 'turn' } : state
    case 'INTERRUPT':
      return phase === 'connecting' || phase === 'paused' ? state : listening('interrupt')
    case 'PAUSE':
      if (phase === 'processing') return { phase: 'paused', generationComplete: false }
      if (phase !== 'aiResponding') return state
      return { phase: 'paused', generationComplete: state.generationComplete }
    case 'RESUME':
      return phase === 'paused' ? responding({ generationComplete: state.generationComplete }) : state
    case 'REPEAT':
      return phase === 'connecting' ? state : { phase: 'processing', reason: 'repeat' }
    case 'PARK':
      return phase === 'listening' ? { phase: 'parked' } : state
    default:
      return state
  }
}

/** Messages are sent before the voice, but on a bad connection they can arrive some seconds after it. */
const isHeardBeforeMessages = (state: TurnState) =>
  state.phase === 'aiResponding' && !state.generationComplete && state.wasHeard

function hearTutor(state: TurnState): ConversationState {
  if (state.phase === 'paused') return state
  if (state.phase === 'aiResponding') return state.wasHeard ? state : { ...state, wasHeard: true }
  const reason = state.phase === 'connecting' ? undefined : state.reason
  if (reason === 'interrupt' || reason === 'repeat') return state
  // The messages about an answer that continues after a pause or a lost connection came earlier, or never will.
  const isContinued = reason === 'prompt' || reason === 'joined'
  return responding({ generationComplete: isContinued, wasHeard: true })
}

const JUST_JOINED: ConversationState = { phase: 'processing', reason: 'joined' }

const startSession = ({ isResumed }: { isResumed: boolean }) =>
  isResumed ? JUST_JOINED : responding({ generationComplete: false })

function listening(reason: 'prompt' | 'interrupt'): ConversationState {
  return { phase: 'listening', reason }
}

function responding(answer: { generationComplete: boolean; wasHeard?: boolean }): ConversationState {
  return { phase: 'aiResponding', ...answer }
}
