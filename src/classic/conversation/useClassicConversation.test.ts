import { act, renderHook } from '@testing-library/react'
import { DisconnectReason } from 'livekit-client'
import { wait } from '@/core/waiting'
import { FakeRoom } from '@/voice/testing/FakeRoom'
import { countSpokenTurns, useTranscriptStore } from '../transcript/useTranscriptStore'
import { useClassicConversation } from './useClassicConversation'

jest.mock('@/platform/voiceRoomSdk', () => jest.requireActual('@/voice/testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/trackProcessors', () => ({ watchAudio: async () => () => {} }))
jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0, bottom: 0 }) }))

/** The callbacks that the hook has called, in order. */
const told: unknown[] = []
/** Fetches the token with which the learner joins the room again. */
let fetchToken: () => Promise<{ token: string }>

async function openConversation({ greeted = true } = {}) {
  const { result, unmount } = renderHook(() =>
    useClassicConversation({
      type: 'lesson',
      token: 'key',
      getReconnectToken: () => fetchToken(),
      onMessage: (type) => told.push(type),
      report: (event, { cause } = {}) => told.push(cause ? `${event}: ${cause}` : event),
      onEndStarted: () => told.push('leaving'),
      onEnded: ({ duration, spokenTurns, tutorWasVisible }) => told.push({ duration, spokenTurns, tutorWasVisible }),
    }),
  )
  const conversation = {
    unmount,
    get now() {
      return result.current
    },
    async does(action: () => unknown, milliseconds = 0) {
      await act(async () => {
        action()
        await jest.advanceTimersByTimeAsync(milliseconds)
      })
    },
  }
  await conversation.does(() => {})
  if (greeted) await conversation.does(() => FakeRoom.current.agentSends('session_initialized', {}), 3000)
  return conversation
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation() // the hook reports lost rooms
  told.length = 0
  fetchToken = async () => ({ token: 'second key' })
  FakeRoom.sent.length = 0
})

it('lets the tutor finish before an objective ends, and does not wait for ever for its goodbye', async () => {
  const conversation = await openConversation()
  await conversation.does(() => FakeRoom.current.agentSpeaks(true))
  await conversation.does(() => conversation.now.end('objective_complete', { afterTutor: true }), 1000)
  await conversation.does(() => FakeRoom.current.agentSends('audio_generation_complete'), 1000)
  expect(told).toEqual(['started'])

  await conversation.does(() => FakeRoom.current.agentSpeaks(false))
  expect(FakeRoom.sent).toContain('end_conversation {"duration":5}')
  expect(told).toEqual(['started', 'leaving'])
  expect(conversation.now.phase).toBe('aiResponding') // the learner's next turn is not shown
  await conversation.does(() => {}, 10_000)
  await conversation.does(() => FakeRoom.current.agentSends('conversation_ended'))
  expect(told.slice(2)).toEqual(['ended: objective_complete', { duration: 5, spokenTurns: 0, tutorWasVisible: true }])
})

it('keeps the tutor in sight while the learner leaves in the middle of its words', async () => {
  const conversation = await openConversation()
  await conversation.does(() => FakeRoom.current.agentSpeaks(true))
  await conversation.does(() => FakeRoom.current.agentSends('audio_generation_complete'))
  await conversation.does(() => conversation.now.end('user_closed'))
  await conversation.does(() => FakeRoom.current.agentSpeaks(false))
  expect(conversation.now.phase).toBe('aiResponding')
})

it('leaves at once when the tutor never came', async () => {
  const conversation = await openConversation({ greeted: false })
  await conversation.does(() => conversation.now.end('user_closed'))
  expect(told).toEqual(['leaving', { duration: 0, spokenTurns: 0, tutorWasVisible: true }])
})

it('hears no more of an answer that the learner has cut off, until they have spoken', async () => {
  const conversation = await openConversation()
  await conversation.does(() => conversation.now.interrupt())
  await conversation.does(() => FakeRoom.current.agentSends('ai_response_started'))
  expect(conversation.now.phase).toBe('listening')
  await conversation.does(() => conversation.now.endSpokenTurn())
  await conversation.does(() => FakeRoom.current.agentSends('ai_response_started'))
  expect(conversation.now.phase).toBe('aiResponding')
  expect(FakeRoom.sent.filter((message) => !message.startsWith('duration'))).toEqual([
    'cancel_response',
    'get_response',
  ])
})

it('counts what was said, and hears that the objective is reached, while the learner is leaving', async () => {
  const conversation = await openConversation()
  await conversation.does(() => conversation.now.end('user_closed'))
  await conversation.does(() => FakeRoom.current.agentSends('new_conversation_item', { id: 'a', role: 'user' }))
  await conversation.does(() => FakeRoom.current.agentSends('objective_complete'))
  await conversation.does(() => FakeRoom.current.agentSends('conversation_ended'))
  expect(told).toContain('objective_complete')
  expect(told.at(-1)).toMatchObject({ spokenTurns: 1 })
  conversation.unmount()
  expect(countSpokenTurns(useTranscriptStore.getState())).toBe(0) // the next conversation starts without a transcript
})

it('enters no room for a learner who has left the screen meanwhile', async () => {
  const conversation = await openConversation()
  let answer = (_: { token: string }) => {}
  fetchToken = () => new Promise((resolve) => (answer = resolve))
  await conversation.does(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED))
  const rooms = FakeRoom.joined.length
  conversation.unmount()
  await conversation.does(() => answer({ token: 'late key' }), 1000)
  expect(FakeRoom.joined.length).toBe(rooms)
})

it('offers to try again when the way back takes too long as a whole', async () => {
  const conversation = await openConversation()
  fetchToken = async () => {
    await wait(12_000)
    return { token: 'second key' }
  }
  FakeRoom.gate = wait(24_000)
  await conversation.does(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 19_000)
  expect(conversation.now.phase).toBe('reconnecting')
  await conversation.does(() => {}, 1000)
  expect(conversation.now.phase).toBe('connectFailed')
  FakeRoom.gate = Promise.resolve()
})

it('offers to try again when there was no microphone', async () => {
  FakeRoom.refusesMicrophone = true
  const conversation = await openConversation({ greeted: false })
  FakeRoom.refusesMicrophone = false
  await conversation.does(() => {}, 10)
  expect(conversation.now.phase).toBe('connectFailed')
  await conversation.does(() => conversation.now.retry(), 1000)
  expect(conversation.now.phase).toBe('listening')
})

it('lets the tutor be heard again when it repeats an answer that was cut off', async () => {
  const conversation = await openConversation()
  await conversation.does(() => conversation.now.interrupt())
  expect(FakeRoom.current.voice.volume).toBe(0)
  await conversation.does(() => conversation.now.repeat())
  expect(FakeRoom.current.voice.volume).toBe(1)
})

it('offers to try again when the tutor does not come', async () => {
  const conversation = await openConversation({ greeted: false })
  await conversation.does(() => {}, 20_000)
  expect(conversation.now.phase).toBe('connectFailed')
})
