/*
 * Tests the course of a lesson with a fake conversation and a fake clock. `openLesson` mounts the
 * hook as if a free chat had become the lesson, and returns actions that let tutor, learner and
 * time act on it. The stores, the query cache and the practice count are real, while the server
 * calls, the analytics and the store's `completePractice` are replaced. The tests cover the single
 * end, leaving the room, the repeated requests for results, and hints that arrive too late.
 */
import type { Session } from '@supabase/supabase-js'
import { act, renderHook } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { queryClient } from '@/core/queryCache'
import type { UserLanguage } from '@/core/records/user'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { analytics } from '@/platform/services/analytics'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import { awakeNow } from '@/voice/awakeNow'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useCustomConversation } from './useCustomConversation'

jest.mock('@/core/api/conversations', () => ({ fetchResponseSuggestion: jest.fn() }))

/**
 * Only the store's action is replaced. `countPractice` itself runs and adds the language and the
 * timezone that the first test expects.
 */
const completePractice = jest.fn(async () => ({ newStreak: 8, streakIncreased: true }))

beforeEach(() => {
  // Comes before `startedAt` is set below, so that the start of the talk is on the same clock that
  // `later` advances.
  jest.useFakeTimers()
  jest.clearAllMocks()
  // The tests share this cache and the conversation id 31, so results from one test could
  // otherwise appear in the next.
  queryClient.clear()
  jest.spyOn(analytics, 'capture').mockImplementation()
  useUserStreakStore.setState({ completePractice })
  useAuth.setState({ session: {} as Session })
  // The active language is deliberately not the first, so the expected `Spanish` shows that the
  // active one is counted.
  useUserLanguagesStore.setState({
    userLanguages: [{ language: 'French' }, { language: 'Spanish', is_active: true }] as UserLanguage[],
  })
  // One message from each side: something was said, and the learner has one spoken turn. Ending
  // the lesson therefore gives an outcome, and unmounting counts as practice.
  useLiveTranscriptStore.setState({
    startedAt: awakeNow(),
    messages: [
      { id: 'm0', role: 'brimo', text: 'Hola', isFinal: true },
      { id: 'm1', role: 'user', text: 'Hola', isFinal: true },
    ],
  })
})

/** Opens a lesson that continues a free chat. */
function openLesson(fetchResults: () => Promise<string>) {
  // Already connected, so the hook reports `chat_started` itself when it mounts.
  const { conv, events, wrapper } = fakeConversation({ livekit: { connectionState: 'connected' } })
  const kind = { mode: 'lesson' as const, create: jest.fn(), connect: jest.fn(), fetchResults }
  const onLeave = jest.fn()
  const screen = renderHook(() => useCustomConversation({ kind, conversationId: 31, topic: undefined, onLeave }), {
    wrapper,
  })
  return {
    conv,
    onLeave,
    // A function, because each render replaces `result.current`. A stored value would show an old
    // outcome.
    lesson: () => screen.result.current,
    leave: screen.unmount,
    // The async `act` also lets promises settle, such as the one that brings the new streak.
    tutorEnds: () => act(async () => events.onDataMessage('conversation_ended', undefined)),
    learnerEnds: () => act(async () => screen.result.current.endConversation()),
    later: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)),
  }
}

it('continues in the room of the chat, and ends only once when both tutor and learner end it', async () => {
  const fetchResults = jest.fn(async () => 'results')
  const { conv, lesson, tutorEnds, learnerEnds, later, leave } = openLesson(fetchResults)
  expect(conv.beginConversation).not.toHaveBeenCalled()
  expect(conv.connectWithToken).not.toHaveBeenCalled()
  expect(conv.setReconnectTokenFetcher).toHaveBeenCalled()
  expect(useLiveTranscriptStore.getState().context).toEqual({ conversationId: '31', mode: 'lesson' })

  // The duration is fixed when the talk ends, so it stays 61 although another 32 seconds pass
  // below.
  await later(61_000)
  await tutorEnds()
  await learnerEnds()
  // After these 2000 ms the id reaches the query and the results are fetched. The next 30 seconds
  // would reveal a second fetch.
  await later(2000)
  await later(30_000)
  expect(lesson().outcome).toEqual({ elapsedSeconds: 61, results: 'results', newStreak: 8 })
  expect(fetchResults).toHaveBeenCalledTimes(1)
  expect(completePractice.mock.calls).toEqual([
    [
      {
        type: 'lesson',
        language: 'Spanish',
        duration: 61,
        timezone: 'Europe/Berlin',
        practiceData: { spokenTurns: 1 },
      },
    ],
  ])
  // The cause is the tutor's, because the learner's later call finds the talk already over.
  const ended = expect.objectContaining({ chat_id: '31', cause: 'server_ended', duration: 61, spoken_turns: 1 })
  const started = expect.objectContaining({ chat_id: '31', is_resumed: false }) // before the screen was mounted
  expect(jest.mocked(analytics.capture).mock.calls).toEqual([
    ['chat_started', started],
    ['chat_ended', ended],
  ])

  expect(conv.beginEnd).toHaveBeenCalledTimes(1)
  // Unmounting tries to end the talk again, because the learner has spoken, but that has no
  // effect. Only leaving the room remains.
  leave()
  expect(conv.endAndLeaveRoom).toHaveBeenCalledTimes(1)
})

type Lesson = ReturnType<typeof openLesson>

/**
 * Takes who ends the talk and returns a step for the table below. The transcript is emptied after
 * mounting, so `end` finds no messages and calls `onLeave` without an outcome.
 */
const beforeAnythingWasSaid = (who: 'learnerEnds' | 'tutorEnds') => async (lesson: Lesson) => {
  useLiveTranscriptStore.setState({ messages: [] })
  await lesson[who]()
  expect(lesson.lesson().outcome).toBeUndefined()
  expect(lesson.onLeave).toHaveBeenCalledTimes(1)
}

// Each row gives a name, what happens before the screen unmounts, and how often practice is
// counted. In the third row nothing happens first: unmounting itself ends the talk, because the
// learner has one turn. Without messages, neither unmounting nor an explicit end counts anything.
it.each<[string, (lesson: Lesson) => unknown, number]>([
  ['the tutor ends it', ({ tutorEnds }) => tutorEnds(), 1],
  ['the learner closes it', ({ learnerEnds }) => learnerEnds(), 1],
  ['the screen unmounts during the conversation', () => {}, 1],
  ['the screen unmounts before the learner has spoken', () => useLiveTranscriptStore.setState({ messages: [] }), 0],
  ['the learner closes it before anything was said', beforeAnythingWasSaid('learnerEnds'), 0],
  ['the page closes before anything was said', beforeAnythingWasSaid('tutorEnds'), 0],
])('leaves the room, and counts the practice if there was any, when %s', async (_, happens, practices) => {
  const lesson = openLesson(async () => 'results')
  await happens(lesson)
  lesson.leave()
  expect(completePractice).toHaveBeenCalledTimes(practices)
  expect(lesson.conv.endAndLeaveRoom).toHaveBeenCalledTimes(1)
})

it('requests the results until they exist or the screen has closed', async () => {
  let areReady = false
  const fetchResults = jest.fn(async () => {
    if (!areReady) throw new Error('not ready')
    return 'late'
  })
  const waitingLesson = openLesson(fetchResults)
  await waitingLesson.learnerEnds()
  // Longer than one round of attempts, which starts after 2000 ms and ends 11 retries of 1500 ms
  // later, at 18.5 seconds. Results that appear after this show that the query goes on beyond its
  // retries.
  await waitingLesson.later(60_000)
  expect(waitingLesson.lesson().outcome?.results).toBeUndefined()
  areReady = true
  await waitingLesson.later(10_000)
  expect(waitingLesson.lesson().outcome?.results).toBe('late')
  expect(completePractice).toHaveBeenCalledTimes(1)

  areReady = false
  fetchResults.mockClear()
  const closedLesson = openLesson(fetchResults)
  await closedLesson.learnerEnds()
  // Closes before the 2000 ms delay is over, so the id never reaches the query and no request
  // starts.
  closedLesson.leave()
  await closedLesson.later(30_000)
  expect(fetchResults).not.toHaveBeenCalled()
})

it.each([
  ['shows a suggested answer', false],
  ['ignores a suggestion that arrives after the learner has answered', true],
])('%s', async (_, hasAnswered) => {
  // Lets the test decide when the suggestion arrives, so that an answer can come first.
  const suggestion = Promise.withResolvers<string>()
  jest.mocked(fetchResponseSuggestion).mockReturnValue(suggestion.promise)
  const { conv, lesson } = openLesson(async () => '')
  // `void` drops the hint's promise. Waiting for it here would never finish, because the
  // suggestion is resolved only later.
  await act(async () => void lesson().requestHint())
  if (hasAnswered) {
    // Raises the spoken turns from 1 to 2, so the count no longer matches the one taken at the
    // request.
    useLiveTranscriptStore.getState().appendOrReplace({ id: 'm2', role: 'user', text: 'Sí', isFinal: true })
  }
  await act(async () => suggestion.resolve('Sí, por favor.'))
  expect(conv.setSpeakPromptText.mock.calls).toEqual(hasAnswered ? [] : [['Sí, por favor.']])
})
