/*
 * Runs the hook without a screen, on a hand-made room whose `connect` is a mock, to test two ends
 * of a session: a room token that arrives after unmounting, and a lost connection.
 */
import { act, renderHook } from '@testing-library/react'
import { createPractice } from '@/core/api/conversations'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { useCoachRoom } from './useCoachRoom'

jest.mock('@/core/api/conversations')
jest.mock('@/voice/checkMicrophonePermission', () => ({ checkMicrophonePermission: async () => true }))

const connect = jest.fn(async () => {})
const room = { connect, onData: () => () => {}, onTextStream: () => () => {} } as unknown as VoiceRoomClient

it('joins no room after the practice has closed, and closes the practice when the room is lost', async () => {
  const created = Promise.withResolvers<{ id: number; token: string }>()
  jest.mocked(createPractice).mockReturnValue(created.promise as never)
  const closedPractice = renderHook(() => useCoachRoom(room))
  // Lets the mocked permission check and other pending promises settle before the unmount.
  await act(async () => {})
  closedPractice.unmount()
  await act(async () => created.resolve({ id: 1, token: 'late' }))
  expect(connect).not.toHaveBeenCalled()

  usePracticeShellStore.getState().open()
  const { rerender } = renderHook(useCoachRoom, { initialProps: room })
  // A microphone track together with a disconnect reason looks like a room that was joined and
  // then lost. `leavePractice` accepts the phase "opening" too, so no wait is needed after `open`.
  rerender({ ...room, localMicTrack: {} as never, disconnectReason: 'SERVER_SHUTDOWN' })
  expect(usePracticeShellStore.getState().phase).toBe('closing')
})
