/*
 * Checks how the learner gets on after the generation of a plan has failed once. Each case makes
 * the next request to a path fail, starts a flow, presses a button in the mocked alert and waits
 * until the handoff is 'finishing'. The outcome is then read from the stores.
 */
import { waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import type { User } from '@/core/records/user'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { control, failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { addLanguage } from '@/handoff/addLanguage'
import { trackHandoff, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { showAlert } from '@/platform/dialogs/alert'
import { recalibrate } from './recalibrate'

// Jest hoists this call above the imports, so the tested modules get the mock too. It records the
// buttons, whose handlers `pressInAlert` then calls.
jest.mock('@/platform/dialogs/alert', () => ({ showAlert: jest.fn() }))
startSandbox()

const change = { goal: 'Work', level: 4 as const }
const insights = [{ title: 'Order in cafés', description: 'Without a menu.' }]
const handoff = useOnboardingHomeHandoffStore.getState

// The learner must be signed in before their languages and plan are fetched. The handoff is reset
// because its store outlives a test, and `recalibrate` returns at once during an active phase.
beforeEach(async () => {
  jest.clearAllMocks()
  jest.spyOn(console, 'error').mockImplementation()
  const learner = await signInLearner()
  useAuth.setState({ user: { id: learner } as User })
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  await control(`/learners/${learner}/plan`, { seconds: 0 })
  await usePlanStore.getState().fetchPlan('Spanish')
  handoff().reset()
})

/**
 * The promise is not awaited, because the test still has to answer the alert that the flow brings
 * up.
 */
function startRecalibration() {
  void recalibrate('Spanish', { mode: 'calibration', action: 'set_level', params: { level: 4, insights } })
}
/**
 * `recalibrate` prepares and finishes the handoff itself. Here both steps are done around
 * `addLanguage`.
 */
function startNewLanguage() {
  handoff().prepare({ mode: 'new-language' })
  useUserOnboardingData.setState({
    selectedLanguage: 'French',
    selectedLevel: change.level,
    voiceOnboardingResult: { ...change, insights },
  })
  void addLanguage(trackHandoff()).then(handoff().requestFinish)
}
async function pressInAlert(name: string) {
  await waitFor(() => expect(showAlert).toHaveBeenCalledTimes(1))
  const buttons = jest.mocked(showAlert).mock.calls[0]?.[2]
  buttons?.find(({ text }) => text === name)?.onPress?.()
}
const finished = () => waitFor(() => expect(handoff().phase).toBe('finishing'))

it.each([
  ['another level', '/user/plan/calibrate', startRecalibration, 'Spanish'],
  ['another language', '/user/language/onboarding', startNewLanguage, 'French'],
])('a learner tries again to get a plan for %s, with the same answers', async (_, path, start, language) => {
  await failNext(path, { status: 500 })
  start()
  await pressInAlert('Try again')
  await finished()
  expect(usePlanStore.getState()).toMatchObject({ status: 'ready', plan: { insights } })
  await waitFor(() => expect(getUserActiveLanguage()).toMatchObject({ language, level: 4 }))
})

// Cancelling reaches 'finishing' as well, because `recalibrate` requests the finish after a
// failure too.
it('a learner who does not try again keeps the old plan', async () => {
  const { plan } = usePlanStore.getState()
  await failNext('/user/plan/calibrate', { status: 500 })
  startRecalibration()
  await pressInAlert('Cancel')
  await finished()
  expect(usePlanStore.getState().plan).toEqual(plan)
})
