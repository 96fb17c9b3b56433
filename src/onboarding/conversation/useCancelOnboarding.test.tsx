import { renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { showAlert } from '@/platform/alert'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { OnboardingFlowPhase } from './flowPhases'
import { useCancelOnboarding } from './useCancelOnboarding'

const mockRouter = { canGoBack: () => true, back: jest.fn() }
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }))
jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }))

it.each<[OnboardingFlowPhase, isAsked: boolean]>([
  ['microphone', false],
  ['notifications', false],
  ['conversation', true],
  ['recap', true],
  ['plan', true],
])('in the phase "%s", leaving the onboarding needs a confirmation: %s', (phase, isAsked) => {
  jest.clearAllMocks()
  useUserOnboardingData.setState({ selectedLevel: 2 })
  const refs = { screen: { current: null }, stage: { current: null } }
  const { result } = renderHook(
    () => useCancelOnboarding({ phase, variant: 'new_onboarding', ...refs, runAfterExit() {} }),
    { wrapper: fakeConversation().wrapper },
  )
  result.current.confirmLeave()
  expect(mockRouter.back).toHaveBeenCalledTimes(isAsked ? 0 : 1)
  expect(showAlert).toHaveBeenCalledTimes(isAsked ? 1 : 0)
})
