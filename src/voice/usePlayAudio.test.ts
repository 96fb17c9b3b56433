/*
 * Checks that an interruption during loading cancels that speech request, so nothing plays, and
 * that a later request still plays.
 */
import { act, renderHook } from '@testing-library/react'
import { playAudio } from '@/platform/audioPlayer'
import { interruptPlayback } from './audioPlayback'
import { usePlayAudio } from './usePlayAudio'

jest.mock('@/platform/audioPlayer', () => ({ playAudio: jest.fn(), stopPlayback: jest.fn() }))
jest.mock('@/core/api/language', () => ({ fetchTTS: async () => 'audio' }))

it('does not play speech that was interrupted while it loaded', async () => {
  const { result } = renderHook(usePlayAudio)
  await act(async () => {
    void result.current.playTTS('hola', 'Spanish', 'sage')
    interruptPlayback()
  })
  expect(playAudio).not.toHaveBeenCalled()
  expect(result.current.status).toBe('default')

  // The same request without an interruption does reach `playing`, so the result above comes from
  // the interruption and not from the mocks.
  await act(async () => void result.current.playTTS('hola', 'Spanish', 'sage'))
  expect(result.current.status).toBe('playing')
})
