/*
 * Checks `reduce` with a table of single steps: a state, an event and the state that must follow.
 * Besides the content of the result, it checks its identity, because the store's `dispatch`
 * compares references to tell whether an event had an effect.
 */
import { type ConversationEvent, type ConversationState, reduce } from './conversationPhase'

const prompt: ConversationState = { phase: 'listening', reason: 'prompt' }
const interrupted: ConversationState = { phase: 'listening', reason: 'interrupt' }
/**
 * `generationComplete` tells whether all audio of the answer was sent. Only then does silence end
 * the answer; otherwise it is a gap between words.
 */
const responding = (generationComplete: boolean): ConversationState => ({ phase: 'aiResponding', generationComplete })
const paused = (generationComplete: boolean): ConversationState => ({ phase: 'paused', generationComplete })
const silence: ConversationEvent = { type: 'AGENT_SPEAKING', speaking: false }
/**
 * Silence and the end of generation can come in either order, so this event carries whether the
 * tutor is still heard.
 */
const generated = (agentSpeaking: boolean): ConversationEvent => ({ type: 'AUDIO_GENERATION_COMPLETE', agentSpeaking })

/**
 * Stands for "the same state object comes back", which makes `dispatch` return false.
 */
const IGNORED = null
// A second interruption expects equal content but a new object: `dispatch` then returns true, and
// `interruptResponse` sends `cancel_response` again.
it.each<[string, ConversationState, ConversationEvent, ConversationState | null]>([
  ['a short silence within an answer', responding(false), silence, IGNORED],
  ['silence after all audio was sent', responding(true), silence, prompt],
  ['an answer that ended before all audio was reported as sent', responding(false), generated(false), prompt],
  ['an answer that is completed during a pause', paused(false), generated(false), paused(true)],
  ['a pause while the tutor still thinks', { phase: 'processing' }, { type: 'PAUSE' }, paused(false)],
  ['resuming an answer whose audio was all sent', paused(true), { type: 'RESUME' }, responding(true)],
  ['repeating a paused answer', paused(true), { type: 'REPEAT' }, { phase: 'processing' }],
  ['an answer that starts after an interruption', interrupted, { type: 'AI_RESPONSE_STARTED' }, IGNORED],
  ['a second interruption', interrupted, { type: 'INTERRUPT' }, interrupted],
  ['parking while the tutor speaks', responding(false), { type: 'PARK' }, IGNORED],
  ['the tutor speaking while parked', { phase: 'parked' }, { type: 'AI_RESPONSE_STARTED' }, IGNORED],
  ['a room lost while parked', { phase: 'parked' }, { type: 'CONNECTION_LOST' }, { phase: 'reconnecting' }],
  ['a room that reconnects after the error was shown', { phase: 'connectFailed' }, { type: 'RECONNECTED' }, prompt],
  ['a room lost after the end', { phase: 'idle' }, { type: 'CONNECTION_LOST' }, IGNORED],
])('%s', (_, state, event, next) => {
  const result = reduce(state, event)
  // `toBe`, since an equal copy would count as a change and let callers send messages to the
  // agent.
  if (next === IGNORED) expect(result).toBe(state)
  else {
    expect(result).toEqual(next)
    expect(result).not.toBe(state)
  }
})
