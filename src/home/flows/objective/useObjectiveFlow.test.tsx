import { act, renderHook } from '@testing-library/react'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { HomeStage } from '../../stage/useHomeStage'
import type { StageLayout } from '../../stage/useStageLayout'
import type { HomeData } from '../../useHomeData'
import { useObjectiveFlow } from './useObjectiveFlow'

jest.mock('expo-router', () => ({ useIsFocused: () => true, useRouter: () => ({}) }))
jest.mock('./objectiveSideEffects', () => ({ settleObjective: async () => {} }))

const objectives = [
  { id: 1, title: 'Introduce yourself' },
  { id: 2, title: 'Order a coffee' },
]

/** The home's data while the objective at `index` is the active one. */
const dataAt = (index: number) =>
  ({ activeChapter: { id: 5, objectives }, activeObjective: objectives[index], displayName: 'Ana' }) as HomeData

it.each([
  ['the objective of the talk, although the plan has already moved on', 1, 'Introduce yourself complete!'],
  ['the objective that the server has chosen for the talk', 2, 'Order a coffee complete!'],
])('celebrates %s', async (_, objective_id, congratsTitle) => {
  const { conv, events, wrapper } = fakeConversation({ status: 'LISTENING' })
  const stage = { conv, phase: 'home', lift() {} } as unknown as HomeStage
  const flow = renderHook(({ data }) => useObjectiveFlow(stage, {} as StageLayout, data), {
    wrapper,
    initialProps: { data: dataAt(0) },
  })
  act(() => flow.result.current.start())
  act(() => events.onDataMessage('session_initialized', { objective_id }))
  flow.rerender({ data: dataAt(1) })
  await act(async () => events.onDataMessage('objective_complete', {}))
  expect(flow.result.current.canvas.congratsTitle).toBe(congratsTitle)
})
