/*
 * Drives the hook with a fake room and fake timers, and checks two ways of release: the message
 * about the end, and the timeout.
 */
import { act, renderHook } from '@testing-library/react'
import type { VoiceRoomMessage } from '@/voice/roomMessages'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { usePromptGuard } from './usePromptGuard'

it('delays the next prompt until the tutor has finished, but not endlessly', () => {
  jest.useFakeTimers()
  let sendMessage = (_: VoiceRoomMessage) => {}
  const onData = (listener: typeof sendMessage) => {
    // The hook subscribes again for each prompt, so this holds the newest listener.
    sendMessage = listener
    return () => {}
  }
  const room = { onData, connectionState: 'connected' } as unknown as VoiceRoomClient
  const { result } = renderHook(() => usePromptGuard(room))
  act(() => result.current.onPromptStarted('first'))
  expect(result.current.canStartPrompt).toBe(false)
  act(() => sendMessage({ type: 'prompt_playback_complete', data: { evaluationId: 'first' } }))
  expect(result.current.canStartPrompt).toBe(true)
  act(() => result.current.onPromptStarted('second'))
  // Equals `MAX_PROMPT_MS`. No message ends the second prompt, so the timer has to.
  act(() => jest.advanceTimersByTime(12_000))
  expect(result.current.canStartPrompt).toBe(true)
})
