/*
 * Runs the real hook against a fake voice room and fake timers. Each test opens a conversation,
 * plays the agent's part through `FakeRoom`, and advances the clock by exact amounts. It then
 * checks the status, the messages sent to the agent, or the callbacks recorded in `events`.
 * Elapsed time adds up across the steps of a test, so changing one delay can shift a later
 * duration or timeout.
 */
import { act, renderHook } from '@testing-library/react'
import { DisconnectReason } from 'livekit-client'
import { wait } from '@/core/waiting'
import { FakeRoom } from '@/voice/testing/FakeRoom'
import { useClassicConversation } from './useClassicConversation'

// Jest hoists these mocks above the imports, so each factory loads its fake itself instead of
// using an imported one.
jest.mock('@/platform/sound/voiceRoomSdk', () => jest.requireActual('@/voice/testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/sound/trackProcessors', () => jest.requireActual('@/voice/testing/fakeTrackProcessors'))
jest.mock('@/platform/sound/microphonePermission', () => ({
  getMicrophonePermissionStatus: async () => ({ status: 'granted' }),
  watchMicrophonePermission: () => () => {},
}))

/**
 * Must be one constant object: the hook joins whenever `created` changes identity, so an inline
 * object would make it join again on each render.
 */
const CREATED = { id: 7, token: 'key' }

/** The callbacks that the hook has called, in order. */
const events: unknown[] = []
/** Fetches the token with which the learner joins the room again. */
let fetchToken: () => Promise<{ token: string }>

/**
 * Mounts the hook and lets it join. Unless told otherwise, the agent then starts the session with
 * an empty message, and 3 seconds pass.
 */
async function openConversation({ isSessionStarted = true } = {}) {
  const { result, unmount } = renderHook(() =>
    useClassicConversation({
      mode: 'lesson',
      created: CREATED,
      // Looks up `fetchToken` at the time of the call, so a test can replace it after the hook has
      // rendered.
      connect: () => fetchToken(),
      onMessage: (type) => events.push(type),
      // Adds the cause if there is one, as in `ended: objective_complete`.
      report: (event, { cause } = {}) => events.push(cause ? `${event}: ${cause}` : event),
      onEnded: ({ duration, spokenTurns, tutorWasVisible }) => events.push({ duration, spokenTurns, tutorWasVisible }),
    }),
  )
  const conversation = {
    unmount,
    // A getter, because each render returns new functions that close over new state. A stored copy
    // would act on an old status.
    get current() {
      return result.current
    },
    // Runs the action and the time after it inside one `act`, so that state updates are applied
    // before the next expectation. Even with 0 ms, the async timer call lets pending promises
    // continue.
    async run(action: () => unknown, milliseconds = 0) {
      await act(async () => {
        action()
        await jest.advanceTimersByTimeAsync(milliseconds)
      })
    },
  }
  await conversation.run(() => {})
  if (isSessionStarted) await conversation.run(() => FakeRoom.current.agentSends('session_initialized', {}), 3000)
  return conversation
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation() // the hook logs an error for each lost room
  // The array and `FakeRoom.sent` are shared by all tests, so they are emptied in place.
  events.length = 0
  fetchToken = async () => ({ token: 'second key' })
  FakeRoom.sent.length = 0
})

it('ends a completed objective after the tutor has finished its answer, even if the agent does not reply', async () => {
  const conversation = await openConversation()
  await conversation.run(() => FakeRoom.current.agentSpeaks(true), 100)
  await conversation.run(() => conversation.current.endAfterTutor('objective_complete'), 1000)
  // The answer has been generated but is still being played, so the conversation must not end yet.
  await conversation.run(() => FakeRoom.current.agentSends('audio_generation_complete'), 1000)
  expect(events).toEqual(['started'])

  await conversation.run(() => FakeRoom.current.agentSpeaks(false), 900)
  // The delays since the session started add up to 6 seconds: 3000 + 100 + 1000 + 1000 + 900 ms.
  expect(FakeRoom.sent).toContain('end_conversation {"duration":6}')
  expect(events).toEqual(['started'])
  expect(conversation.current.status).toBe('AI_RESPONDING') // the learner's next turn is not shown
  // Longer than the 3 seconds that the hook waits for a reply. It therefore finishes by itself at
  // 9 seconds, and the late `conversation_ended` adds no second result.
  await conversation.run(() => {}, 10_000)
  await conversation.run(() => FakeRoom.current.agentSends('conversation_ended'))
  expect(events.slice(1)).toEqual(['ended: objective_complete', { duration: 9, spokenTurns: 0, tutorWasVisible: true }])
})

it('keeps showing the tutor when the learner closes the conversation during an answer', async () => {
  const conversation = await openConversation()
  await conversation.run(() => FakeRoom.current.agentSpeaks(true), 100)
  await conversation.run(() => FakeRoom.current.agentSends('audio_generation_complete'))
  await conversation.run(() => conversation.current.end('user_closed'))
  // The 900 ms are within the 3-second wait for the agent, so the conversation is still ending and
  // the status is the one saved at closing.
  await conversation.run(() => FakeRoom.current.agentSpeaks(false), 900)
  expect(conversation.current.status).toBe('AI_RESPONDING')
})

it('ends immediately if the tutor has not joined', async () => {
  const conversation = await openConversation({ isSessionStarted: false })
  await conversation.run(() => conversation.current.end('user_closed'))
  // Without a session the hook doesn't wait for a reply and reports no `ended` event. Only the
  // result is recorded, and the tutor counts as visible while connecting.
  expect(events).toEqual([{ duration: 0, spokenTurns: 0, tutorWasVisible: true }])
})

it('ignores an interrupted answer until the learner has finished a turn', async () => {
  const conversation = await openConversation()
  // `interrupt` does nothing unless the tutor is answering, so `cancel_response` in the list below
  // also proves that it took effect.
  await conversation.run(() => conversation.current.interrupt())
  await conversation.run(() => FakeRoom.current.agentSends('ai_response_started'))
  expect(conversation.current.status).toBe('LISTENING')
  await conversation.run(() => conversation.current.endSpokenTurn())
  await conversation.run(() => FakeRoom.current.agentSends('ai_response_started'))
  expect(conversation.current.status).toBe('AI_RESPONDING')
  expect(FakeRoom.sent.filter((message) => !message.startsWith('duration'))).toEqual([
    'cancel_response',
    'get_response',
  ])
})

it('still counts turns while the conversation is ending', async () => {
  const conversation = await openConversation()
  await conversation.run(() => conversation.current.end('user_closed'))
  // Arrives between the request to end and the agent's reply. The turns are measured only when the
  // conversation finishes, so this one counts.
  await conversation.run(() => FakeRoom.current.agentSends('new_conversation_item', { id: 'a', role: 'user' }))
  await conversation.run(() => FakeRoom.current.agentSends('conversation_ended'))
  expect(events.at(-1)).toMatchObject({ spokenTurns: 1 })
})

it('does not join a room after the learner has left the screen', async () => {
  const conversation = await openConversation()
  let answer = (_: { token: string }) => {}
  // Keeps the token request open until the test calls `answer`, which happens after the unmount.
  fetchToken = () => new Promise((resolve) => (answer = resolve))
  await conversation.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED))
  const roomCount = FakeRoom.joined.length
  conversation.unmount()
  await conversation.run(() => answer({ token: 'late key' }), 1000)
  expect(FakeRoom.joined.length).toBe(roomCount)
})

it('offers a retry if reconnecting takes more than 20 seconds in total', async () => {
  const conversation = await openConversation()
  fetchToken = async () => {
    await wait(12_000)
    return { token: 'second key' }
  }
  // Both waits start at about the moment of the loss: the token comes after 12 seconds, and the
  // gate opens after 24. The limit must cover both steps together, because a limit restarted after
  // the token would not have run out at 20 seconds.
  FakeRoom.gate = wait(24_000)
  await conversation.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 19_000)
  expect(conversation.current.status).toBe('RECONNECTING')
  await conversation.run(() => {}, 1000)
  expect(conversation.current.status).toBe('CONNECT_FAILED')
  // The gate is static, so later tests would inherit it.
  FakeRoom.gate = Promise.resolve()
})

it('offers a retry if the microphone is not available', async () => {
  // Set before opening, because the hook joins the room as soon as it is mounted.
  FakeRoom.refusesMicrophone = true
  const conversation = await openConversation({ isSessionStarted: false })
  await conversation.run(() => {}, 1000)
  // The microphone must be available again before the retry below.
  FakeRoom.refusesMicrophone = false
  expect(conversation.current.status).toBe('CONNECT_FAILED')
  await conversation.run(() => conversation.current.conv.retryReconnect(), 1000)
  expect(conversation.current.status).toBe('LISTENING')
})

it('unmutes the tutor when it repeats an interrupted answer', async () => {
  const conversation = await openConversation()
  await conversation.run(() => conversation.current.interrupt())
  expect(FakeRoom.current.voice.volume).toBe(0)
  // Asks for the repeat without finishing a spoken turn, so unmuting can't depend on
  // `endSpokenTurn`.
  await conversation.run(() => conversation.current.conv.requestRepeat())
  expect(FakeRoom.current.voice.volume).toBe(1)
})

it('offers a retry if the tutor does not join', async () => {
  const conversation = await openConversation({ isSessionStarted: false })
  // The room is joined, but the agent never sends `session_initialized`.
  await conversation.run(() => {}, 20_000)
  expect(conversation.current.status).toBe('CONNECT_FAILED')
})
