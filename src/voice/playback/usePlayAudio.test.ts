/*
 * Checks, with a faked player and speech request, that a newer text cancels one still loading,
 * whichever component asked for it. Each request hangs until `answer` resolves it by its text, so
 * replies can arrive in another order than the requests.
 */
import { act, renderHook } from '@testing-library/react'
import { playAudio } from '@/platform/sound/audioPlayer'
import { interruptPlayback } from './audioPlayback'
import { usePlayAudio } from './usePlayAudio'

jest.mock('@/platform/sound/audioPlayer', () => ({ playAudio: jest.fn(), stopPlayback: jest.fn() }))
const mockAnswers: Record<string, (audio: string) => void> = {}
jest.mock('@/core/api/language', () => ({
  fetchTTS: ({ text }: { text: string }) =>
    new Promise((resolve) => {
      mockAnswers[text] = resolve
    }),
}))

it('plays only the last of several texts, and none after an interruption', async () => {
  const words = [renderHook(usePlayAudio), renderHook(usePlayAudio)]
  const statuses = () => words.map(({ result }) => result.current.status)
  const read = (index: number, text: string) =>
    act(async () => void words[index]!.result.current.playTTS(text, 'Spanish', 'sage'))
  const answer = (text: string) => act(async () => mockAnswers[text]!(text))

  await read(0, 'hola')
  await read(1, 'adiós')
  expect(statuses()).toEqual(['default', 'loading'])
  await answer('adiós')
  // This reply comes too late: loading "adiós" has already resolved the first component's
  // `loadClip` to undefined.
  await answer('hola')
  expect(jest.mocked(playAudio).mock.calls.map(([, audio]) => audio)).toEqual(['adiós'])
  // The mocked player sends no finished event, so the second component stays at "playing".
  expect(statuses()).toEqual(['default', 'playing'])

  await read(0, 'gracias')
  await act(async () => interruptPlayback())
  await answer('gracias')
  expect(statuses()[0]).toBe('default')
  expect(playAudio).toHaveBeenCalledTimes(1)
})
