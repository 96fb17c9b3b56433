import { waitFor } from '@testing-library/react'
import { useAuth } from '../account/useAuth'
import { getPlan, writePlanOnboarding } from '../api/plan'
import { onboardUserActiveLanguage } from '../api/user'
import { control, failNext, signInLearner, startSandbox, watchRequests } from '../testing/sandbox'
import { usePlanStore } from './usePlanStore'
import { getUserActiveLanguage, useUserLanguagesStore } from './useUserLanguagesStore'
import { useUserVocabStore } from './useUserVocabStore'

startSandbox()

const plan = () => usePlanStore.getState()
const events: string[] = []
plan().subscribe((event) => events.push(event))
let learner = ''

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  learner = await signInLearner()
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  plan().reset()
  events.length = 0
})
afterEach(() => jest.restoreAllMocks())

const untilReady = () =>
  new Promise<void>((resolve) => {
    const leave = plan().subscribe((event) => {
      if (event !== 'done') return
      leave()
      setTimeout(resolve)
    })
  })

it('keeps the old plan while a new one is generated', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 3 })
  await plan().fetchPlan('Spanish')
  const old = plan().getActiveObjective()
  expect(old).toBeDefined()

  const requests = watchRequests()
  const ready = untilReady()
  await plan().generatePlan('Spanish')
  expect(plan()).toMatchObject({ status: 'generating' })
  expect(plan().getActiveObjective()).toEqual(old)

  await ready
  expect(plan()).toMatchObject({ status: 'ready', loading: false })
  expect(plan().getActiveObjective()?.id).not.toBe(old?.id)

  const asked = requests.length
  await new Promise((resolve) => setTimeout(resolve, 2500))
  expect(requests).toHaveLength(asked)
})

it('ignores responses after a sign-out, a reset or a change of language', async () => {
  await failNext('/user/plan', { delay: 300, times: 2 })
  const { session } = useAuth.getState()
  const beforeLeaving = plan().fetchPlan('Spanish')
  useAuth.setState({ session: null })
  await beforeLeaving
  useAuth.setState({ session })
  expect(plan()).toMatchObject({ plan: null, status: 'not_fetched' })

  await failNext('/user/plan', { delay: 300 })
  const beforeReset = plan().fetchPlan('Spanish')
  plan().reset()
  await beforeReset
  expect(plan()).toMatchObject({ plan: null, status: 'not_fetched' })

  const beforeSwitch = plan().fetchPlan('Spanish')
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'French', level: 1, goal: '', is_active: true }] })
  await beforeSwitch
  expect(plan().plan).toBeNull()
  expect(events).toEqual([])
})

it('loads the plan after the language was changed on another device', async () => {
  await plan().fetchPlan('Spanish')
  await onboardUserActiveLanguage({ language: 'French', level: 1, goal: 'Travel' })
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  await waitFor(() => expect(plan()).toMatchObject({ plan: null, status: 'empty' }))
})

it('can repeat a failed generation', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 0 })
  await control(`/learners/${learner}/plan`, { status: 'failed' })
  await plan().fetchPlan('Spanish')
  expect(plan()).toMatchObject({ status: 'failed', loading: false })
  expect(events).toEqual(['force-stop'])

  await plan().retry()
  expect(plan().status).toBe('ready')
  expect(events).toEqual(['force-stop', 'done'])
  expect(plan().retryAction).toBeNull()
})

it('generates another plan when the one from the onboarding has failed', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 0 })
  await plan().generatePlanOnboarding({ language: 'Spanish', level: 1, goal: 'Travel' })
  await control(`/learners/${learner}/plan`, { status: 'failed' })
  await plan().fetchPlan('Spanish')
  await plan().retry()
  expect(plan().status).toBe('ready')
})

it('ignores the old plan if it arrives after a new one has been requested', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 3 })
  await plan().fetchPlan('Spanish')
  const old = plan().getActiveObjective()?.id
  const send = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    const answer = await send(...request)
    await new Promise((resolve) => setTimeout(resolve, 1000))
    return answer
  })
  const late = plan().fetchPlan('Spanish')
  await new Promise((resolve) => setTimeout(resolve, 300))
  await plan().generatePlan('Spanish')
  await late
  expect(plan().status).toBe('generating')
  await untilReady()
  expect(plan().getActiveObjective()?.id).not.toBe(old)
})

it('waits for the plan of the active language, even while another one is generated', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 30 })
  await plan().generatePlan('Spanish')
  await control(`/learners/${learner}/plan`, { seconds: 1 })
  const ready = untilReady()
  await plan().generatePlanLanguageOnboarding({ language: 'French', level: 1, goal: 'Travel', userId: learner })
  await ready
  expect(plan()).toMatchObject({ status: 'ready', loading: false })
})

it('never reports an empty plan while the first one of a language is requested', async () => {
  const seen = new Set<string>()
  const stop = usePlanStore.subscribe(({ status }) => seen.add(status))
  await failNext('/user/plan/generate', { delay: 1000 })
  await plan().generatePlanLanguageOnboarding({ language: 'French', level: 1, goal: 'Travel', userId: learner })
  stop()
  expect([...seen]).not.toContain('empty')
})

/** Lets the next request to `path` reach the server, but loses its response. */
function loseNextAnswer(path: string) {
  const send = globalThis.fetch
  const line = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await send(...request)
    if (!String(request[0]).endsWith(path)) return answer
    line.mockRestore()
    throw new TypeError('Failed to fetch')
  })
}

it('does not write the first plan again if only the response was lost', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 0 })
  const french = { language: 'French', level: 1, goal: 'Travel' } as const
  const first = await plan().generatePlanOnboarding(french)
  await onboardUserActiveLanguage(french)
  loseNextAnswer('/user/plan/onboarding')
  await writePlanOnboarding('French', first)
  expect(await getPlan('French')).toMatchObject({ status: 'ready', historical_chapters: [] })
})

it('finds the new plan if only the response was lost', async () => {
  await control(`/learners/${learner}/plan`, { seconds: 0 })
  await plan().fetchPlan('Spanish')
  const old = plan().getActiveObjective()?.id
  loseNextAnswer('/user/plan/calibrate')
  await plan().generatePlanCalibrated('Spanish', { level: 3 }, [])
  expect(plan().getActiveObjective()?.id).not.toBe(old)

  await failNext('/user/plan/calibrate', { status: 500 })
  await expect(plan().generatePlanCalibrated('Spanish', { level: 4 }, [])).rejects.toMatchObject({ status: 500 })
})

it('stops waiting when a new plan can’t be generated', async () => {
  await plan().fetchPlan('Spanish')
  await control(`/learners/${learner}/plan`, { seconds: 30 })
  await plan().generatePlan('Spanish')
  expect(plan()).toMatchObject({ status: 'generating', loading: true })
  events.length = 0
  await control(`/learners/${learner}/plan`, { status: 'failed' })
  await waitFor(() => expect(events).toEqual(['force-stop']))
})

it.each([
  ['requests another plan if the server never finishes one', { seconds: 0 }, 1],
  ['shows a plan that was late, instead of replacing it with another one', { status: null }, 0],
])('after three minutes, a retry %s', async (_, change, newPlans) => {
  await control(`/learners/${learner}/plan`, { status: 'generating' })
  await plan().fetchPlan('Spanish')
  const now = Date.now()
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 60_000)
  await plan().fetchPlan('Spanish')
  expect(plan()).toMatchObject({ status: 'generating', loading: true })
  clock.mockReturnValue(now + 4 * 60_000)
  await plan().fetchPlan('Spanish')
  expect(plan()).toMatchObject({ status: 'failed', loading: false })
  expect(events).toEqual(['force-stop'])

  await control(`/learners/${learner}/plan`, change)
  const requests = watchRequests()
  await plan().retry()
  expect(plan()).toMatchObject({ status: 'ready', loading: false })
  expect(requests.filter(({ call }) => call === 'POST /api/user/plan/generate')).toHaveLength(newPlans)
})

it('keeps waiting for a new plan until three requests in a row have failed', async () => {
  await plan().fetchPlan('Spanish')
  await control(`/learners/${learner}/plan`, { seconds: 30 })
  await plan().generatePlan('Spanish')
  events.length = 0
  async function loseRequests(times: number) {
    await failNext('/user/plan', { status: 500, times })
    for (let request = 0; request < times; request++) await plan().fetchPlan('Spanish')
  }
  await loseRequests(2)
  await plan().fetchPlan('Spanish')
  await loseRequests(2)
  expect(plan()).toMatchObject({ status: 'generating', loading: true })
  expect(events).toEqual([])
  await loseRequests(1)
  expect(plan()).toMatchObject({ status: 'failed', loading: false })
  expect(events).toEqual(['force-stop'])
})

it('reads a plan again after an error, without generating a new one', async () => {
  await failNext('/user/plan', { status: 500 })
  await plan().fetchPlan('Spanish')
  expect(plan().status).toBe('failed')
  const requests = watchRequests()
  await plan().retry()
  expect(plan()).toMatchObject({ status: 'ready', loading: false })

  await failNext('/user/plan', { status: 500 })
  await plan().fetchPlan('Spanish')
  await untilReady() // read again without a tap
  expect(events).toEqual(['force-stop', 'done', 'done']) // no "force-stop": the learner still had a plan
  expect(new Set(requests.map(({ call }) => call))).toEqual(new Set(['GET /api/user/plan', 'POST /control/faults']))
})

it('reports a failure when a newly active language gets no plan', async () => {
  await plan().fetchPlan('Spanish')
  await onboardUserActiveLanguage({ language: 'French', level: 1, goal: 'Travel' })
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  expect(plan().plan).toBeNull()
  await failNext('/user/plan/generate', { status: 500 })
  await expect(plan().generatePlan('French')).rejects.toMatchObject({ status: 500 })
  expect(plan().status).toBe('failed')
})

describe('when a language can’t be added', () => {
  const french = { language: 'French', level: 1, goal: 'Travel' } as const

  it('switches back to the previous language', async () => {
    await plan().fetchPlan('Spanish')
    const objective = plan().getActiveObjective()
    events.length = 0
    await failNext('/user/plan/generate', { status: 500 })
    await expect(plan().generatePlanLanguageOnboarding({ ...french, userId: learner })).rejects.toMatchObject({
      status: 500,
    })
    expect(getUserActiveLanguage()?.language).toBe('Spanish')
    expect(plan().getActiveObjective()).toEqual(objective)
    expect(events).toEqual(['force-stop'])
  })

  it('stops waiting even if it can’t switch back', async () => {
    await plan().fetchPlan('Spanish')
    events.length = 0
    await failNext('/user/plan/generate', { status: 500 })
    await failNext('/user/language', { status: 500 })
    await expect(plan().generatePlanLanguageOnboarding({ ...french, userId: learner })).rejects.toThrow('Fault 500')
    expect(getUserActiveLanguage()?.language).toBe('French')
    expect(plan()).toMatchObject({ plan: null, status: 'failed', loading: false })
    expect(events).toEqual(['force-stop'])
  })
})

it('loads the words of an added language, and the level of a replaced plan', async () => {
  useUserVocabStore.setState({ vocab: [{ text: 'el pan' }] as never })
  await plan().generatePlanLanguageOnboarding({ language: 'French', level: 1, goal: 'Travel', userId: learner })
  expect(useUserVocabStore.getState().vocab).toEqual([])
  expect(getUserActiveLanguage()).toMatchObject({ language: 'French', level: 1 })
  await plan().generatePlanReset({ level: 4, goal: 'Work', userId: learner })
  expect(getUserActiveLanguage()).toMatchObject({ language: 'French', level: 4 })
})
