/*
 * Checks what a learner experiences who denies the microphone: an alert instead of a toast, and a
 * return only after the button is pressed. The hook runs for real against a minimal room, while
 * the permission, the alert and the navigation are mocked.
 */
import { act, renderHook } from '@testing-library/react'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { showAlert } from '@/platform/dialogs/alert'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import { usePracticeRoom } from './usePracticeRoom'

/**
 * The prefix `mock` is required: Jest moves `jest.mock` calls to the top of the file and lets
 * their factories refer only to outer variables named like this.
 */
const mockGoBack = jest.fn()
jest.mock('../controls/useBackOrHome', () => ({ useBackOrHome: () => mockGoBack }))
jest.mock('@/platform/dialogs/alert', () => ({ showAlert: jest.fn() }))
// Resolves to false, which stands for a denied permission.
jest.mock('@/voice/room/checkMicrophonePermission', () => ({ checkMicrophonePermission: async () => false }))

it('without a microphone, the learner is told so and returns to the words', async () => {
  const room = {
    connectionState: 'disconnected',
    // Subscribing returns another function, the one that unsubscribes, so that a cleanup has
    // something to call.
    onData: () => () => {},
    onTextStream: () => () => {},
    disconnect: async () => {},
  } as unknown as VoiceRoomClient
  // The asynchronous `act` also waits for pending promises, such as the permission check. `void`
  // drops the result of `renderHook`, which the callback should not return.
  await act(async () => void renderHook(() => usePracticeRoom(room)))
  expect(useClassicToastStore.getState().toast).toBeNull()
  expect(showAlert).toHaveBeenCalledTimes(1)
  // The message in the second place is skipped; only the title and the buttons matter here.
  const [title, , buttons] = jest.mocked(showAlert).mock.calls[0]!
  expect(title).toBe('Microphone Permission Denied')

  // The alert alone must not navigate, or the learner would be sent away before reading it.
  expect(mockGoBack).not.toHaveBeenCalled()
  // If the alert had no button, the optional calls would do nothing and the expectation below
  // would fail.
  buttons?.[0]?.onPress?.()
  expect(mockGoBack).toHaveBeenCalledTimes(1)
})
