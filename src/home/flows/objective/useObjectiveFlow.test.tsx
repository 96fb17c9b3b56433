/*
 * Plays server messages and connection changes into `useObjectiveFlow`, and checks which objective
 * is celebrated and what the summary receives. The talk keeps its own id, title and chapter, so
 * the tests swap the home's data during a talk to show that a newer plan does not change them.
 * `reachObjective` covers the normal path through messages. The last test covers a lost message,
 * where the plan from the mocked `getPlan` decides. The stage is a bare stub, so the tests must
 * stay clear of steps that need its views.
 */
import { act, renderHook } from '@testing-library/react'
import { getPlan } from '@/core/api/plan'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { HomeStage } from '../../stage/useHomeStage'
import type { StageLayout } from '../../stage/useStageLayout'
import type { HomeData } from '../../useHomeData'
import { useObjectiveFlow } from './useObjectiveFlow'

/**
 * Jest moves `jest.mock` calls above the other code and lets their factories use outer variables
 * only if the names start with `mock`.
 */
const mockRouter = { push: jest.fn() }
jest.mock('expo-router', () => ({ useIsFocused: () => true, useRouter: () => mockRouter }))
jest.mock('@/core/api/plan', () => ({ getPlan: jest.fn() }))
// Only `settleObjective` exists in this mock. A test that closes a talk before its celebration
// would also need `countSession` and `refreshAfterLeftObjective`.
jest.mock('./objectiveSideEffects', () => ({ settleObjective: async () => {} }))

const objectives = [
  { id: 1, title: 'Introduce yourself' },
  { id: 2, title: 'Order a coffee' },
]

/** The home's data while the objective at `index` is the active one. */
const dataAt = (index: number) =>
  ({ activeChapter: { id: 5, objectives }, activeObjective: objectives[index], displayName: 'Ana' }) as HomeData

const nextChapter = { activeChapter: { id: 6, objectives: [{ id: 3 }] }, displayName: 'Ana' } as HomeData

/** Starts a talk about the first objective, and reaches the one that the server has chosen. */
async function reachObjective(objective_id: number, dataAtEnd: HomeData) {
  // With the status "LISTENING" the tutor counts as finished, so "objective_complete" starts the
  // celebration at once.
  const { conv, events, wrapper } = fakeConversation({ status: 'LISTENING' })
  const stage = { conv, phase: 'home', lift() {} } as unknown as HomeStage
  const flow = renderHook(({ data }) => useObjectiveFlow(stage, {} as StageLayout, data), {
    wrapper,
    initialProps: { data: dataAt(0) },
  })
  act(() => flow.result.current.start())
  // With id 1 the talk keeps the title from its start. Id 2 is looked up in the chapter, and id 3
  // is not found there, which clears the title.
  act(() => events.onDataMessage('session_initialized', { objective_id }))
  // The plan moves on before the objective is reached, so a title read from the current data would
  // be the wrong one.
  flow.rerender({ data: dataAtEnd })
  await act(async () => events.onDataMessage('objective_complete', {}))
  return flow.result.current.celebration
}

// The empty title in the last row differs from `undefined`: there is a celebration, but no known
// title for it.
it.each([
  ['the objective of the talk, although the plan has already moved on', 1, 'Introduce yourself complete!'],
  ['the objective that the server has chosen for the talk', 2, 'Order a coffee complete!'],
  ['an objective that the plan on this device does not contain', 3, ''],
])('celebrates %s', async (_, objectiveId, congratsTitle) => {
  expect((await reachObjective(objectiveId, dataAt(1))).congratsTitle).toBe(congratsTitle)
})

it.each([
  ['the chapter of the talk, although the plan has already moved on', 1, nextChapter, 5],
  ['no chapter if the plan on this device is outdated', 3, dataAt(0), undefined],
])('the results are about %s', async (_, objectiveId, dataAtEnd, chapterId) => {
  jest.useFakeTimers()
  const celebration = await reachObjective(objectiveId, dataAtEnd)
  // This takes the talk out of the celebration's ref. When all timers run, the 4-second fallback
  // therefore finds no talk and returns before it touches the stub stage, and the 5-second timer
  // opens the summary.
  celebration.onFinishLoading?.()
  jest.runAllTimers()
  expect(mockRouter.push.mock.lastCall[0].params).toMatchObject({ objectiveId, chapterId })
  jest.useRealTimers()
})

it.each([
  [
    'celebrates an objective although the message about it was lost with the connection',
    1,
    'Introduce yourself complete!',
  ],
  ['celebrates nothing if another device has replaced the plan while the connection was lost', 7, undefined],
])('%s', async (_, completedId, congratsTitle) => {
  // The talk is about objective 1. With `completedId` 1 the server's plan shows it as completed.
  // With 7 the plan does not contain it at all, which proves nothing about the talk.
  const objectives = [
    { id: completedId, status: 'completed' },
    { id: 8, status: 'active' },
  ]
  const plan = { status: 'ready', completed_chapters: [] as object[], active_chapter: { objectives } }
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 2, is_active: true, goal: '' }] })
  jest.mocked(getPlan).mockResolvedValue(plan as never)
  const { conv, wrapper } = fakeConversation({ status: 'LISTENING' })
  const stage = { conv, phase: 'home', lift() {} } as unknown as HomeStage
  const flow = renderHook(() => useObjectiveFlow(stage, {} as StageLayout, dataAt(0)), { wrapper })
  act(() => flow.result.current.start())
  for (const status of ['RECONNECTING', 'LISTENING'] as const) {
    // The flow reads the status while rendering, so changing the object has no effect until the
    // rerender. The two statuses make `isRoomLost` true and then false again.
    Object.assign(conv, { status })
    await act(async () => flow.rerender())
  }
  expect(flow.result.current.celebration.congratsTitle).toBe(congratsTitle)
})
