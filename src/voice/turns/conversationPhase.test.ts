/*
 * Checks `reduce` as a table of single steps and as short runs of events. The constants name the
 * common states and events, so that a row reads as a start, what happens and the expected result.
 * The runs fold a list of events over a start state, to cover late messages and lost connections.
 */
import { type ConversationEvent, type ConversationState, reduce } from './conversationPhase'

const prompt: ConversationState = { phase: 'listening', reason: 'prompt' }
const interrupted: ConversationState = { phase: 'listening', reason: 'interrupt' }
const responding = (generationComplete: boolean): ConversationState => ({ phase: 'aiResponding', generationComplete })
const heard: ConversationState = { phase: 'aiResponding', generationComplete: true, wasHeard: true }
/**
 * A pause drops `wasHeard`: after resuming, the voice must be heard again before a short silence
 * can end the turn.
 */
const paused = (generationComplete: boolean): ConversationState => ({ phase: 'paused', generationComplete })
const parked: ConversationState = { phase: 'parked' }
const processing = (reason: 'turn' | 'repeat' | 'joined'): ConversationState => ({ phase: 'processing', reason })
const started: ConversationEvent = { type: 'AI_RESPONSE_STARTED' }
const generated: ConversationEvent = { type: 'AUDIO_GENERATION_COMPLETE' }
const voice: ConversationEvent = { type: 'TUTOR_HEARD' }

/**
 * Stands for the very state object that went in, not for a null result.
 */
const IGNORED = null
it.each<[string, ConversationState, ConversationEvent, ConversationState | null]>([
  ['an answer that is generated before its voice arrives', responding(false), generated, responding(true)],
  ['an answer that is completed during a pause', paused(false), generated, paused(true)],
  ['a voice that continues after a long silence', prompt, voice, heard],
  ['a voice that was already speaking when the room was joined', processing('joined'), voice, heard],
  ['the rest of the old voice before a repetition', processing('repeat'), voice, IGNORED],
  ['a late message about an old answer', prompt, started, IGNORED],
  ['a voice that continues after an interruption', interrupted, voice, IGNORED],
  ['a pause of an answer that was already heard', heard, { type: 'PAUSE' }, paused(true)],
  ['a pause while the tutor still thinks', processing('turn'), { type: 'PAUSE' }, paused(false)],
  ['resuming an answer whose audio was all sent', paused(true), { type: 'RESUME' }, responding(true)],
  ['repeating a paused answer', paused(true), { type: 'REPEAT' }, processing('repeat')],
  ['repeating an answer while it is spoken', heard, { type: 'REPEAT' }, processing('repeat')],
  ['an answer that starts after an interruption', interrupted, started, IGNORED],
  ['a second interruption', interrupted, { type: 'INTERRUPT' }, interrupted],
  ['parking while the tutor speaks', responding(false), { type: 'PARK' }, IGNORED],
  ['the tutor speaking while parked', parked, started, IGNORED],
  [
    'a room that reconnects after the error was shown',
    { phase: 'connectFailed' },
    { type: 'RECONNECTED' },
    processing('joined'),
  ],
  ['a room lost after the end', { phase: 'idle' }, { type: 'CONNECTION_LOST' }, IGNORED],
])('%s', (_, state, event, next) => {
  const result = reduce(state, event)
  // Identity matters: `dispatch` reports a change if the object differs, and callers inform the
  // agent only then.
  if (next === IGNORED) expect(result).toBe(state)
  else {
    expect(result).toEqual(next)
    // A new object counts as a change even if its content is equal, as in the row for a second
    // interruption, where `listening('interrupt')` builds another object.
    expect(result).not.toBe(state)
  }
})

it('knows that an answer was heard if its messages arrive after its voice', () => {
  // The voice sets `wasHeard` while generation is incomplete. The start message keeps that mark in
  // this one case, and the last message completes the answer, which gives `heard`.
  const late = [voice, started, generated].reduce(reduce, processing('turn'))
  expect(late).toEqual(heard)
})

/**
 * While the room is lost, unparking only clears a parked `held`, and `tutorAnswers` is not read.
 */
const unpark: ConversationEvent = { type: 'UNPARK', tutorAnswers: true }
/**
 * The second loss takes `held` over from the failed state, so the parked talk survives both steps.
 */
const failedRejoin: ConversationEvent[] = [{ type: 'RECONNECT_FAILED' }, { type: 'CONNECTION_LOST' }]
it.each<[string, ConversationState, ConversationEvent[], ConversationState]>([
  ['waits for the tutor, which may still be speaking', responding(true), [], processing('joined')],
  ['keeps the talk parked', parked, [], parked],
  ['keeps the talk parked after a failed attempt to rejoin', parked, failedRejoin, parked],
  ['keeps an answer paused', paused(true), [], paused(true)],
  ['continues the talk if it is unparked in the meantime', parked, [unpark], processing('joined')],
  ['parks the talk if a sheet opens in the meantime', prompt, [{ type: 'PARK' }], parked],
  [
    'keeps an answer paused if a sheet opens and closes in the meantime',
    paused(false),
    [{ type: 'PARK' }, unpark],
    paused(false),
  ],
])('after a lost connection, %s', (_, before, meanwhile, after) => {
  // For example, a parked talk becomes `reconnecting` with `held` parked, which `RECONNECTED`
  // restores. With nothing held, the result is `processing` with reason 'joined'.
  const events: ConversationEvent[] = [{ type: 'CONNECTION_LOST' }, ...meanwhile, { type: 'RECONNECTED' }]
  expect(events.reduce(reduce, before)).toEqual(after)
})
