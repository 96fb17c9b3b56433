import { type ConversationEvent, type ConversationState, reduce } from './conversationPhase'

const prompt: ConversationState = { phase: 'listening', reason: 'prompt' }
const interrupted: ConversationState = { phase: 'listening', reason: 'interrupt' }
const responding = (generationComplete: boolean): ConversationState => ({ phase: 'aiResponding', generationComplete })
const paused = (generationComplete: boolean): ConversationState => ({ phase: 'paused', generationComplete })
const silence: ConversationEvent = { type: 'AGENT_SPEAKING', speaking: false }
const generated = (agentSpeaking: boolean): ConversationEvent => ({ type: 'AUDIO_GENERATION_COMPLETE', agentSpeaking })

const IGNORED = null
it.each<[string, ConversationState, ConversationEvent, ConversationState | null]>([
  ['a gap within an answer', responding(false), silence, IGNORED],
  ['silence after a whole answer', responding(true), silence, prompt],
  ['an answer that was over before it was reported whole', responding(false), generated(false), prompt],
  ['an answer that is completed during a pause', paused(false), generated(false), paused(true)],
  ['a pause while the tutor still thinks', { phase: 'processing' }, { type: 'PAUSE' }, paused(false)],
  ['a resumed answer that was whole', paused(true), { type: 'RESUME' }, responding(true)],
  ['what the tutor starts after it was cut off', interrupted, { type: 'AI_RESPONSE_STARTED' }, IGNORED],
  ['a second cut', interrupted, { type: 'INTERRUPT' }, interrupted],
  ['parking while the tutor speaks', responding(false), { type: 'PARK' }, IGNORED],
  ['the tutor speaking while parked', { phase: 'parked' }, { type: 'AI_RESPONSE_STARTED' }, IGNORED],
  ['a room lost while parked', { phase: 'parked' }, { type: 'CONNECTION_LOST' }, { phase: 'reconnecting' }],
  ['a room that comes back late', { phase: 'connectFailed' }, { type: 'RECONNECTED' }, prompt],
  ['a room lost after the end', { phase: 'idle' }, { type: 'CONNECTION_LOST' }, IGNORED],
])('%s', (_, state, event, next) => {
  const result = reduce(state, event)
  if (next === IGNORED) expect(result).toBe(state)
  else {
    expect(result).toEqual(next)
    expect(result).not.toBe(state)
  }
})
