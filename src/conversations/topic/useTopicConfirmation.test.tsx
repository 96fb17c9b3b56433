/*
 * Drives the confirmation hook against a fake conversation and a mocked router, and checks which
 * commands reach the tutor and where the learner ends up. A test fills one of the two topic stores
 * first and then calls `openRoleplay`, because the hook reads the proposal once, on its first
 * render, and clears that store when it mounts. Commands to the tutor go into one shared `log`, so
 * an assertion on it also checks their order.
 */
import { act, renderHook } from '@testing-library/react'
import type { LibraryTopic } from '@/core/records/topic'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import { type ChatProposal, useHandoffProposal } from './useHandoffProposal'
import { useSelectedTopicStore } from './useSelectedTopicStore'
import { useTopicConfirmation } from './useTopicConfirmation'

/**
 * Jest moves `jest.mock` above the imports and lets its factory refer to an outer variable only if
 * the name starts with "mock". The object is read when `useRouter` runs, after it has been
 * assigned.
 */
const mockRouter = { back: jest.fn(), replace: jest.fn() }
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }))

const CAFE: ChatProposal = {
  mode: 'free_chat',
  action: 'start_roleplay',
  params: { title: 'A small café', description: 'Order a coffee.' },
}
const MARKET = { id: 7, title: 'At the market', icon: 'market', roleplayPreview: 'Buy fruit.' } as LibraryTopic

// The stores live as long as the module, so a topic from one test would otherwise open in the
// next. Fake timers let a test reach the 10-second limit without waiting.
beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  useHandoffProposal.getState().clear()
  useSelectedTopicStore.getState().clear()
})

function openRoleplay() {
  const log: string[] = []
  const { conv, events, wrapper } = fakeConversation({
    status: 'PARKED',
    conversationReady: true,
    sendData: (type: string, data?: object) => log.push(`${type} ${JSON.stringify(data)}`),
    declineProposal: (data?: object) => log.push(`declineProposal ${JSON.stringify(data)}`),
    // `push` returns the new length, at least 1, so the hook sees `unpark` succeed.
    unpark: (options: { tutorAnswers: boolean }) => log.push(`unpark ${JSON.stringify(options)}`),
  })
  const screen = renderHook(
    () =>
      useTopicConfirmation({
        mode: 'roleplay',
        appliedAction: 'start_roleplay',
        conversationPath: '/new/roleplay-conversation',
      }),
    { wrapper },
  )
  return {
    ...screen,
    conv,
    log,
    setStatus(status: typeof conv.status) {
      conv.status = status
      screen.rerender()
    },
    start: () => act(async () => screen.result.current.handleStart()),
    tutorSends: (type: string, data: object) => act(async () => events.onDataMessage(type, data)),
    // The defaults match the `appliedAction` passed above. Other values produce a message that the
    // hook has to ignore.
    applies: (action = 'start_roleplay', toMode = 'roleplay') =>
      act(() =>
        events.onDataMessage('router_applied', {
          mode: 'free_chat',
          action,
          params: { fromMode: 'free_chat', toMode, conversationId: 31 },
        }),
      ),
  }
}

const CONVERSATION = {
  pathname: '/new/roleplay-conversation',
  params: { conversationId: 31, title: expect.any(String) },
}
/**
 * The talk is unparked before the proposal is declined, as in `returnToChat`.
 */
const BACK_TO_CHAT = ['unpark {"tutorAnswers":true}', 'declineProposal {}']

it('confirms a proposal of the tutor, which continues the conversation at once', async () => {
  useHandoffProposal.getState().setProposal(CAFE)
  const screen = openRoleplay()
  expect(screen.result.current.card).toMatchObject({ icon: 'voice_mic', roles: { user: '', ai: '' } })
  await screen.start()
  screen.applies('start_lesson', 'lesson')
  expect(mockRouter.replace).not.toHaveBeenCalled()

  screen.applies()
  expect(mockRouter.replace.mock.calls).toEqual([[CONVERSATION]])
  // Unmounting also runs `returnToChat`. It adds nothing to the log here, because the applied
  // message has already decided the outcome.
  screen.unmount()
  expect(screen.log).toEqual(['confirm_router {}', 'unpark {"tutorAnswers":true}'])
})

it('waits for a lost connection before it confirms a proposal', async () => {
  useHandoffProposal.getState().setProposal(CAFE)
  const screen = openRoleplay()
  screen.setStatus('RECONNECTING')
  await screen.start()
  expect(screen.log).toEqual([])
  screen.setStatus('PARKED')
  expect(screen.log).toEqual(['confirm_router {}', 'unpark {"tutorAnswers":true}'])
})

it('waits until the tutor has prepared a topic that the learner selected', async () => {
  useSelectedTopicStore.getState().setSelected({ kind: 'library', topic: MARKET })
  const screen = openRoleplay()
  await screen.tutorSends('handoff_ready', { mode: 'roleplay' }) // ignored, because the learner has not started yet
  await screen.start()
  // The second press has no effect, because `step` is already "selecting". Otherwise the log would
  // contain `select_topic` twice.
  await screen.start()
  await screen.tutorSends('handoff_ready', { mode: 'lesson' })
  await screen.tutorSends('handoff_ready', { mode: 'roleplay' })
  screen.applies()
  // There is no `unpark` here: `confirm` sends it only for a proposal of the tutor.
  expect(screen.log).toEqual(['select_topic {"mode":"roleplay","topicId":7}', 'confirm_router {}'])
  expect(mockRouter.replace.mock.calls).toEqual([[CONVERSATION]])
})

it.each([
  ['the back button', (screen: ReturnType<typeof openRoleplay>) => act(() => screen.result.current.handleBack())],
  ['a timeout without an answer from the tutor', () => act(() => jest.advanceTimersByTime(10_000))],
])('returns to the chat only once after %s', async (_, leave) => {
  useSelectedTopicStore.getState().setSelected({ kind: 'library', topic: MARKET })
  const screen = openRoleplay()
  await screen.start()
  leave(screen)
  // A late message must not open the roleplay after the learner has left.
  screen.applies()
  screen.unmount()
  expect(mockRouter.back).toHaveBeenCalledTimes(1)
  expect(mockRouter.replace).not.toHaveBeenCalled()
  // The first entry is the `select_topic` command from the start.
  expect(screen.log.slice(1)).toEqual(BACK_TO_CHAT)
})

it('returns to the chat when the screen is closed with a swipe', () => {
  useHandoffProposal.getState().setProposal(CAFE)
  const screen = openRoleplay()
  screen.unmount()
  expect(screen.log).toEqual(BACK_TO_CHAT)
})

it("keeps the tutor's answer paused if the learner leaves the topic again", () => {
  useSelectedTopicStore.getState().setSelected({ kind: 'library', topic: MARKET })
  const screen = openRoleplay()
  // With `unpark` returning false, no proposal and `step` still "shown", neither condition for
  // `declineProposal` holds.
  Object.assign(screen.conv, { unpark: () => false })
  screen.rerender()
  act(() => screen.result.current.handleBack())
  expect(screen.log).toEqual([])
})

it('closes at once without a topic', () => {
  const screen = openRoleplay()
  // Without a card, the hook goes back on mounting and marks the outcome as decided, so closing
  // sends nothing.
  screen.unmount()
  expect(mockRouter.back).toHaveBeenCalledTimes(1)
  expect(screen.log).toEqual([])
})
