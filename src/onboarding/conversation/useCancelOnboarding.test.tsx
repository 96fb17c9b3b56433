/*
 * Checks when leaving the onboarding needs a confirmation, and that it happens only once. The
 * router and the alert are mocked, so a test reads the outcome from their calls and presses alert
 * buttons itself.
 */
import { renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { showAlert } from '@/platform/dialogs/alert'
import type { OnboardingFlowPhase } from './flowPhases'
import { useCancelOnboarding } from './useCancelOnboarding'

const mockRouter = { canGoBack: () => true, back: jest.fn() }
// Jest hoists this call above the constant. That works because `mockRouter` is read only when the
// hook runs, and its name starts with "mock".
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }))
jest.mock('@/platform/dialogs/alert', () => ({ showAlert: jest.fn() }))
beforeEach(() => jest.clearAllMocks())

function renderCancel(phase: OnboardingFlowPhase) {
  const refs = { screen: { current: null }, conversationRef: { current: null } }
  // The `new_onboarding` variant leaves through the router, so the empty refs and the idle
  // `runAfterExit` are enough.
  return renderHook(() => useCancelOnboarding({ phase, variant: 'new_onboarding', ...refs, runAfterExit() {} })).result
    .current
}

it.each<[OnboardingFlowPhase, isAsked: boolean]>([
  ['microphone', false],
  ['notifications', false],
  ['conversation', true],
  ['recap', true],
  ['plan', true],
])('in the phase "%s", leaving the onboarding needs a confirmation: %s', (phase, isAsked) => {
  useUserOnboardingData.setState({ selectedLevel: 2 })
  renderCancel(phase).confirmLeave()
  expect(mockRouter.back).toHaveBeenCalledTimes(isAsked ? 0 : 1)
  expect(showAlert).toHaveBeenCalledTimes(isAsked ? 1 : 0)
})

it('ignores the answer if the talk has failed since the question', () => {
  const { confirmLeave, leave } = renderCancel('conversation')
  confirmLeave()
  leave()
  // Presses the alert's second button, the one that confirms leaving, after `leave` has already
  // run.
  jest.mocked(showAlert).mock.calls[0]?.[2]?.[1]?.onPress?.()
  expect(mockRouter.back).toHaveBeenCalledTimes(1)
})
