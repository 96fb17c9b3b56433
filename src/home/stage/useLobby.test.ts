import { act, renderHook } from '@testing-library/react'
import type { HomeStage } from './useHomeStage'
import { type LobbyTalk, NEWCOMER, useLobby } from './useLobby'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function openLobby() {
  const talk: LobbyTalk = { ...NEWCOMER, startedAt: 0, over: false }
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
      running: () => talk,
      report: () => {},
      heading: 'new.chat.title',
      bubbles: [{ id: 'chat-quick-question', label: 'new.chat.bubbles.quickQuestion' }],
    }),
  )
  return {
    sent,
    view: () => result.current.view,
    becomes(change: Partial<typeof conv>) {
      Object.assign(conv, change)
      rerender()
    },
    tap: () => act(() => result.current.view.bubbles?.[0]?.onPress()),
  }
}

it('cuts the greeting, but nothing that the tutor says later', () => {
  const lobby = openLobby()
  lobby.becomes({ status: 'AI_RESPONDING' })
  lobby.becomes({ status: 'LISTENING' })
  lobby.becomes({ status: 'AI_RESPONDING' }) // after the learner has looked at a topic
  expect(lobby.sent).toEqual(['cut'])
})

it('sends one bubble, once the tutor is there, and lets it leave before the tutor comes down', () => {
  const lobby = openLobby()
  lobby.tap()
  expect(lobby.sent).toEqual([])
  lobby.becomes({ conversationReady: true, status: 'LISTENING' })
  lobby.tap()
  lobby.tap()
  expect(lobby.sent).toEqual(['“I have a quick question”'])

  lobby.becomes({ hasSentFirstMessage: true })
  expect(lobby.view()).toMatchObject({ bubbles: undefined, pose: 'header' })
  act(() => jest.advanceTimersByTime(200))
  expect(lobby.view().pose).toBe('free')
})
