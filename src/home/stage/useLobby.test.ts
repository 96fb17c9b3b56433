/*
 * Runs useLobby against a fake conversation and logs its interruptions and texts in one list, so
 * that their order can be checked too. A test changes the fake's fields and renders again, as a
 * status change would. The clock is fake because the lobby delays some values.
 */
import { act, renderHook } from '@testing-library/react'
import type { HomeStage } from './useHomeStage'
import { type LobbyTalk, useLobby } from './useLobby'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function openLobby() {
  // One object for the whole test, because the hook remembers on it that the greeting was
  // interrupted.
  const talk: LobbyTalk = { isOver: false }
  const sent: string[] = []
  const conv = {
    status: 'CONNECTING',
    isListening: false,
    hasSentFirstMessage: false,
    conversationReady: false,
    interruptResponse: () => sent.push('cut'),
    submitTextTurn: async (text: string) => sent.push(text),
  }
  const { result, rerender } = renderHook(() =>
    useLobby({
      stage: { conv: { ...conv } } as unknown as HomeStage,
      active: true,
      getRunningTalk: () => talk,
      report: () => {},
      heading: 'new.chat.title',
      bubbles: [
        { id: 'chat-quick-question', label: 'new.chat.bubbles.quickQuestion' },
        { id: 'chat-roleplay', label: 'new.chat.bubbles.roleplay' },
      ],
    }),
  )
  return {
    sent,
    view: () => result.current.view,
    becomes(change: Partial<typeof conv>) {
      Object.assign(conv, change)
      rerender()
    },
    tap: (index = 0) => act(() => result.current.view.bubbles?.[index]?.onPress?.()),
  }
}

it('interrupts the greeting, but no later response', () => {
  const lobby = openLobby()
  lobby.becomes({ status: 'AI_RESPONDING' })
  lobby.becomes({ status: 'LISTENING' })
  lobby.becomes({ status: 'AI_RESPONDING' }) // after the learner has looked at a topic
  expect(lobby.sent).toEqual(['cut'])
})

it('sends the first bubble that was tapped while connecting, and moves the tutor after the bubbles have disappeared', () => {
  const lobby = openLobby()
  lobby.tap()
  lobby.tap()
  // The first tap has removed this bubble's onPress, so nothing happens.
  lobby.tap(1)
  lobby.becomes({ conversationReady: true })
  expect(lobby.sent).toEqual([])
  // Being ready was not enough while the status was still 'CONNECTING'. This status releases the
  // waiting text, after the interruption.
  lobby.becomes({ status: 'AI_RESPONDING' })
  expect(lobby.sent).toEqual(['cut', '“I have a quick question”'])

  lobby.becomes({ hasSentFirstMessage: true })
  expect(lobby.view()).toMatchObject({ bubbles: undefined, pose: 'header' })
  // Must last at least LOBBY_EXIT_MS, or the pose stays 'header'.
  act(() => jest.advanceTimersByTime(200))
  expect(lobby.view().pose).toBe('free')
})
