/*
 * Checks which texts an exercise uses, then plays a spoken exercise against a fake voice room.
 * Messages from the app collect in `sent`, and `receive` passes replies to the listener that the
 * provider registered. An evaluation id ties each reply to a prompt, so a test must first advance
 * the fake clock by the start delay of 600 ms before there is an id to answer with.
 */
import { act, renderHook } from '@testing-library/react'
import { createElement, type ReactNode } from 'react'
import type { VocabExercise, VocabItem } from '@/core/records/vocabulary'
import type { VoiceRoomMessage } from '@/voice/room/roomMessages'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import { getExerciseConfig } from './exercise'
import { useVocabExercise, VocabExerciseProvider } from './VocabExerciseProvider'

const vocab = { id: 1, text: 'la cuenta' } as VocabItem

const data = { prompt: 'Ask for it', sentence: 'La **cuenta**, por favor', translation: 'The **bill**, please' }
const sentence = 'La cuenta, por favor'

// The rows with fallbacks matter most: a sentence that is the number 7 is read as an empty text,
// and missing data as four empty texts, so the word itself takes over.
it.each<[string, unknown, object]>([
  ['speak', data, { prompt: 'Ask for it', target: sentence, isOpenEnded: true }],
  ['fill_in', data, { prompt: 'The bill, please', target: sentence }],
  ['fill_in', { sentence: data.sentence }, { prompt: sentence, target: sentence }],
  ['repeat', data, { prompt: sentence, target: sentence }],
  ['repeat', { sentence: 7 }, { prompt: 'la cuenta', target: 'la cuenta' }],
  ['speak', undefined, { prompt: 'la cuenta', target: 'la cuenta', isOpenEnded: true }],
  ['flashcard', undefined, { prompt: 'la cuenta', target: 'la cuenta' }],
])('chooses the prompt and the expected answer of a %s exercise with %j', (type, given, expected) => {
  expect(getExerciseConfig({ type, data: given, vocab })).toEqual(expected)
})

/** Renders an exercise in a fake voice room. The test plays the part of the tutor. */
function openExercise(exercise: VocabExercise = { type: 'repeat', data, vocab }) {
  const sent: { type: string; data?: { evaluationId?: string } }[] = []
  const room = {
    sendData: (type: string, data?: object) => sent.push({ type, data }),
    // The assignment runs only when the provider subscribes, by which time `receive` below has
    // been initialised.
    onData: (listener: (message: VoiceRoomMessage) => void) => {
      receive = listener
      return () => {}
    },
    connectionState: 'connected',
    muteAgentAudio() {},
    clearUserAudio() {},
  } as unknown as VoiceRoomClient
  let receive: (message: VoiceRoomMessage) => void = () => {}
  const { result } = renderHook(useVocabExercise, {
    wrapper: ({ children }: { children: ReactNode }) =>
      createElement(VocabExerciseProvider, {
        exercise,
        nextExercise() {},
        livekit: room,
        sessionReady: true,
        promptStartDelayMs: 600,
        children,
      }),
  })
  // Undefined until the first prompt is sent. After `tryAgain` it stays the old id until the next
  // prompt starts.
  const latestId = () => sent.findLast(({ type }) => type === 'play_prompt')?.data?.evaluationId
  return {
    result,
    sent,
    latestId,
    advanceTime: (ms: number) => act(() => jest.advanceTimersByTime(ms)),
    // The default id is looked up at each call, so a reply belongs to the latest prompt unless the
    // test passes an older id.
    sendFromTutor: (type: string, data = {}, evaluationId = latestId()) =>
      act(() => receive({ type, data: { evaluationId, ...data } })),
  }
}

// Must happen before the exercise is rendered, because its start delay has to run on the fake
// clock.
beforeEach(() => jest.useFakeTimers())

it('ignores messages of the tutor about earlier prompts', () => {
  const { result, sent, latestId, advanceTime, sendFromTutor } = openExercise()
  advanceTime(599)
  expect(sent).toEqual([])
  advanceTime(1)
  const first = latestId()
  sendFromTutor('prompt_playback_complete')
  sendFromTutor('transcript_token_snapshot', { tokens: ['La '] })
  sendFromTutor('evaluation_result', { result: 'incorrect' })
  expect(result.current).toMatchObject({
    phase: { type: 'showing_result', result: 'incorrect' },
    spokenTokens: ['La '],
  })
  // `sent[0]` is the `play_prompt` message. The evaluation starts only once the tutor has finished
  // speaking, and with the same id.
  expect(sent[1]).toEqual({
    type: 'start_evaluation',
    data: { evaluationId: first, prompt: sentence, target: sentence },
  })

  // From here until the next prompt the exercise has no id, so even replies with the latest id
  // sent are dropped.
  act(() => result.current.tryAgain())
  sendFromTutor('prompt_playback_complete')
  sendFromTutor('transcript_token_snapshot', { tokens: ['late'] })
  expect(result.current).toMatchObject({ phase: { type: 'initializing' }, spokenTokens: [] })
  advanceTime(600)
  expect(latestId()).not.toBe(first)
  // The new prompt has its own id now, so these two replies are passed the first one explicitly,
  // as if they had been delayed on the way.
  sendFromTutor('transcript_token_snapshot', { tokens: ['late'] }, first)
  sendFromTutor('evaluation_result', { result: 'correct' }, first)
  expect(result.current).toMatchObject({ phase: { type: 'prompt_playing' }, spokenTokens: [] })
})

it('ignores the result from the tutor after the learner has given up', () => {
  const { result, advanceTime, sendFromTutor } = openExercise()
  advanceTime(600)
  sendFromTutor('prompt_playback_complete')
  act(() => result.current.handleGiveUp())
  // Carries the id of the only prompt, but `handleGiveUp` has cleared the id that the exercise
  // compares it with.
  sendFromTutor('evaluation_result', { result: 'correct' })
  expect(result.current.phase).toEqual({ type: 'showing_result', result: 'incorrect' })
})
