/*
 * Drives the store through its own actions and checks which calls each phase accepts, and which
 * data survives a change of phase.
 */
import { useOnboardingHomeHandoffStore as handoff } from './useOnboardingHomeHandoffStore'

const phase = () => handoff.getState().phase
// The tests share one store. `reset` leaves `transitionId` as it is, so the first test compares it
// with a value read earlier, not with a fixed number.
beforeEach(() => handoff.getState().reset())

it('goes through all phases for a new learner, and ignores late and repeated calls', () => {
  const { prewarm, prepare, markHomeReady, beginBuilding, requestFinish, finish } = handoff.getState()
  requestFinish()
  expect(phase()).toBe('idle')
  prewarm('header', 'core')
  prepare({ mode: 'signup' })
  // `prepare` starts from empty data, so the pose and layer from `prewarm` are gone.
  expect(handoff.getState()).toMatchObject({ phase: 'teleported', cancelPose: null, cancelLayer: null })
  const { transitionId } = handoff.getState()
  prepare({ mode: 'new-language' })
  prewarm()
  expect(handoff.getState()).toMatchObject({ phase: 'teleported', mode: 'signup', transitionId })
  markHomeReady()
  expect(phase()).toBe('home-staged')
  beginBuilding()
  markHomeReady()
  expect(phase()).toBe('building')
  requestFinish()
  finish()
  expect(handoff.getState()).toMatchObject({ phase: 'done', mode: null, transitionId })
})

it('continues even if the home never reports that it is ready', () => {
  handoff.getState().prepare({ mode: 'signup' })
  handoff.getState().beginBuilding()
  expect(phase()).toBe('building')
})

it('starts a calibration directly on the home, without an overlay', () => {
  // A calibration drops the other data it is given, so "body" becomes null.
  handoff.getState().prepare({ mode: 'calibration', cancelPose: 'body' })
  expect(handoff.getState()).toMatchObject({ phase: 'building', cancelPose: null })
})
