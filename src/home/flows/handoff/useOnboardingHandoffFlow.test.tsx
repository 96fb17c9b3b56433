/*
 * Runs `useOnboardingHandoffFlow` against the handoff store on a stage without views, under fake
 * timers. The tests call store actions such as `prepare`, `beginBuilding` and `requestFinish`, let
 * virtual time pass, and then read the store's phase, the flow's output and
 * `conversationProgress`. Control goes both ways: a new phase moves the stage, and the stage's
 * movement reports back to the store, which ends in "home-staged" or "done". The tests share one
 * store, so it has to be reset before the next home is mounted.
 */
import { act, renderHook } from '@testing-library/react'
import * as reanimated from 'react-native-reanimated'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { type ConversationContext, ConversationContextValue } from '@/stage/conversation/useConversationContext'
import { useHomeStage } from '../../stage/useHomeStage'
import { useOnboardingHandoffFlow } from './useOnboardingHandoffFlow'

const handoff = () => useOnboardingHomeHandoffStore.getState()

/** The stage's state, without any views. */
function useEmptyStage() {
  const stage = useHomeStage()
  return { stage, flow: useOnboardingHandoffFlow(stage) }
}

// The copy is a plain object whose exports can be replaced, which `jest.spyOn` needs for
// `withSpring` below.
jest.mock('react-native-reanimated', () => ({ __esModule: true, ...jest.requireActual('react-native-reanimated') }))

const context = { conv: {} } as ConversationContext

function openHome() {
  const { result } = renderHook(useEmptyStage, {
    wrapper: ({ children }) => <ConversationContextValue value={context}>{children}</ConversationContextValue>,
  })
  return {
    // Getters, because `result.current` changes with each render: a destructured copy would keep
    // the state from the first one.
    get flow() {
      return result.current.flow
    },
    get stage() {
      return result.current.stage
    },
    does: (action: () => void, milliseconds = 100) =>
      act(async () => {
        // The action and the time after it share one `act`, so the renders and promise callbacks
        // they cause are done before the next expectation.
        action()
        await jest.advanceTimersByTimeAsync(milliseconds)
      }),
  }
}

/**
 * Both parts matter, because `active` stays true as long as either the phase is an active one or
 * the pose is not "free".
 */
const NOT_HELD = { active: false, view: { pose: 'free', recapSequence: undefined } }

beforeEach(() => {
  jest.useFakeTimers()
  handoff().reset()
})

it('reports that the home is ready if it was mounted before the handoff, and returns to its layout', async () => {
  handoff().prewarm('body')
  const home = openHome()
  expect(home.stage.conversationProgress.get()).toBe(1)

  await home.does(() => handoff().prepare({ mode: 'returning-user-signin' }))
  expect(handoff().phase).toBe('home-staged')
  await home.does(handoff().requestFinish, 3000)
  expect(handoff().phase).toBe('done')
  expect(home.stage.conversationProgress.get()).toBeCloseTo(0)
})

it('shows the buttons if the home mounts late and without animations', async () => {
  // The spring becomes its target number, so the progress can already be 0 when the animated
  // reaction first runs. There is then no change to observe, and the handoff ends only because
  // "home" counts in that first call.
  jest.spyOn(reanimated, 'withSpring').mockImplementation(((to: number) => to) as typeof reanimated.withSpring)
  handoff().prepare({ mode: 'returning-user-signin' })
  handoff().requestFinish()
  const home = openHome()
  await home.does(() => {})
  expect(home.flow).toMatchObject(NOT_HELD)
  jest.restoreAllMocks()
})

it('moves the tutor from the header to the idle home after a sign-up, and shows lines about the plan', async () => {
  const home = openHome()
  await home.does(() => handoff().prepare({ mode: 'signup' }), 3000)
  expect(home.flow.view.pose).toBe('header')
  expect(handoff().phase).toBe('home-staged')

  // 400 ms is still below the flow's delay of 500 ms for the lines about the plan. The 200 ms
  // after it make 600, so they are shown.
  await home.does(handoff().beginBuilding, 400)
  expect(home.flow.view.recapSequence).toBeUndefined()
  await home.does(() => {}, 200)
  expect(home.flow.view.recapSequence).toBeDefined()
  expect(home.flow.footer).toBe('none')

  await home.does(handoff().requestFinish)
  expect(home.flow.footer).toBe('plan')
  await home.does(() => {}, 3000)
  expect(handoff().phase).toBe('done')
  expect(home.flow).toMatchObject(NOT_HELD)
  expect(home.stage.phase).toBe('home')
})

it.each(['teleported', 'building'])(
  'returns to the idle home when a sign-up fails in the phase "%s"',
  async (phase) => {
    const home = openHome()
    await home.does(() => handoff().prepare({ mode: 'signup' }))
    // 1000 ms is past the 500 ms delay, so this case also checks that cancelling removes lines
    // that are already visible.
    if (phase === 'building') await home.does(handoff().beginBuilding, 1000)
    await home.does(handoff().reset, 3000)
    expect(home.flow).toMatchObject(NOT_HELD)
    expect(home.stage.phase).toBe('home')
    expect(home.stage.conversationProgress.get()).toBeCloseTo(0)
  },
)

it('reports when the tutor has moved up during a sign-out', async () => {
  const home = openHome()
  // After 300 ms neither the lift (360 ms) nor the pills (640 ms) have started, so the end cannot
  // have been reported yet.
  await home.does(() => handoff().prepare({ mode: 'returning-user-signout' }), 300)
  expect(handoff().signoutAnimationDone).toBe(false)
  await home.does(() => {}, 2000)
  expect(handoff().signoutAnimationDone).toBe(true)
})
