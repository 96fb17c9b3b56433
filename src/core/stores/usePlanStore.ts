import { create } from 'zustand'
import { type FirstPlanAnswers, getFirstPlan } from '../account/firstPlan'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import * as api from '../api/plan'
import { type LanguageAnswers, onboardUserActiveLanguage, switchUserActiveLanguage } from '../api/user'
import { createListeners } from '../listeners'
import {
  type CalibrationChange,
  type Objective,
  type OnboardingInsight,
  type OnboardingPlan,
  type Plan,
  PlanStatus,
} from '../records/plan'
import { captureError } from '../report'
import { tryAgainLater } from '../waiting'
import { useToastStore } from './useToastStore'
import { getUserActiveLanguage, onLanguageChange, useUserLanguagesStore } from './useUserLanguagesStore'

/** "done": a plan is ready. "force-stop": generating or reading the plan has failed, so stop waiting for it. */
type PlanEvent = 'done' | 'force-stop'

type PlanState = {
  /** The last ready plan. It stays while a new one is being generated. */
  plan: Plan | null
  status: PlanStatus
  loading: boolean
  /** While the home shows its own loading state, the classic overlay is hidden. */
  homeOwnsPlanLoading: boolean
  /**
   * Repeats the last attempt to generate a plan. Null once there is a plan. If it is null although `status` is
   * `FAILED`, only reading the plan has failed, and the plan may be ready.
   */
  retryAction: (() => Promise<unknown>) | null
  setHomeOwnsPlanLoading: (owns: boolean) => void
  startPoller: (language: string) => void
  stopPoller: () => void
  /** Never throws: look at `status` afterwards. */
  fetchPlan: (language: string) => Promise<void>
  /** Adds a learned language and generates its plan. */
  generatePlanLanguageOnboarding: (
    request: LanguageAnswers & { userId: string; insights?: OnboardingInsight[]; onReady?: () => void },
  ) => Promise<void>
  /** Generates the first plan, before there is an account. Returns it instead of storing it in `plan`. */
  generatePlanOnboarding: (
    answers: FirstPlanAnswers,
    onPlan?: (plan: OnboardingPlan) => void,
  ) => Promise<OnboardingPlan>
  /** Replaces the plan of the active language with one for other answers. */
  generatePlanReset: (
    request: Omit<LanguageAnswers, 'language'> & { userId: string; onReady?: () => void },
  ) => Promise<void>
  generatePlan: (language: string, insights?: OnboardingInsight[]) => Promise<void>
  generatePlanCalibrated: (language: string, change: CalibrationChange, insights: OnboardingInsight[]) => Promise<void>
  getActiveObjective: () => Objective | undefined
  /** Reads the plan again if that has failed. Generates one only if the server has none, or could not generate it. */
  retry: () => Promise<void>
  subscribe: (listener: (event: PlanEvent) => void) => () => void
  reset: () => void
}

const POLL_INTERVAL_MS = 2000
/** How many requests in a row may fail while a plan is being generated. */
const MAX_FAILED_POLLS = 3

let poller: { language: string; timer: ReturnType<typeof setInterval> } | undefined
/**
 * Responses can arrive in the wrong order, so each request has a number. A response is ignored if a later request has
 * already been answered.
 */
let lastRequest = 0
let lastAnswered = 0
/**
 * The language for which a new plan has just been requested. Until the server has started it, responses still
 * describe the old plan, or say that there is none.
 */
let languageAwaitingNewPlan: string | undefined
const ignorePendingResponses = () => {
  lastAnswered = ++lastRequest
  languageAwaitingNewPlan = undefined
}
let failedPolls = 0
/** Set while the plan can't be read. */
let failedRead: { language: string; failures: number; stopRetrying: () => void } | undefined
const { subscribe, notify: notifyListeners } = createListeners<[event: PlanEvent]>('[plan] Listener failed')

async function requestNewPlan(language: string, request: Promise<unknown>) {
  languageAwaitingNewPlan = language
  try {
    await request
  } finally {
    // Do nothing if a plan for another language has been requested since.
    if (languageAwaitingNewPlan === language) ignorePendingResponses()
  }
}

export const usePlanStore = create<PlanState>()((set, get) => {
  /**
   * The common part of all functions that generate a plan: shows the loading state, remembers the retry, and reports
   * a failure to the listeners.
   */
  async function generate<T>(retryAction: () => Promise<unknown>, run: () => Promise<T>) {
    set({ loading: true, retryAction })
    try {
      return await run()
    } catch (error) {
      if (getUserActiveLanguage() && !get().plan) set({ status: PlanStatus.FAILED, homeOwnsPlanLoading: false })
      notifyListeners('force-stop')
      throw error
    } finally {
      // `startPoller` keeps `loading` true until the plan is ready.
      if (poller === undefined) set({ loading: false })
    }
  }

  function finishIfReady(onReady?: () => void) {
    if (get().status !== PlanStatus.READY) return
    onReady?.()
    notifyListeners('done')
  }

  function handleFailure() {
    const { plan, loading } = get()
    set({ status: PlanStatus.FAILED, homeOwnsPlanLoading: false })
    // A learner who has a plan and isn't waiting for a new one can continue with it, so send no event.
    if (!plan || loading) notifyListeners('force-stop')
    get().stopPoller()
  }

  function readAgainLater(language: string) {
    const failures = (failedRead?.failures ?? 0) + 1
    clearFailedRead()
    failedRead = { language, failures, stopRetrying: tryAgainLater(failures, () => void get().fetchPlan(language)) }
  }

  return {
    plan: null,
    status: PlanStatus.NOT_FETCHED,
    loading: false,
    homeOwnsPlanLoading: false,
    retryAction: null,
    setHomeOwnsPlanLoading: (homeOwnsPlanLoading) => set({ homeOwnsPlanLoading }),

    startPoller: (language) => {
      if (poller?.language === language) return
      clearInterval(poller?.timer)
      set({ loading: true })
      const timer = setInterval(() => {
        if (isOtherLanguageActive(language)) get().stopPoller()
        else void get().fetchPlan(language)
      }, POLL_INTERVAL_MS)
      poller = { language, timer }
    },
    stopPoller: () => {
      clearInterval(poller?.timer)
      poller = undefined
      failedPolls = 0
      set({ loading: false })
    },

    fetchPlan: async (language) => {
      const learner = getLearnerId()
      if (!learner) return // a talk can end because the learner signs out
      const thisRequest = ++lastRequest
      const isStale = () =>
        thisRequest < lastAnswered ||
        language === languageAwaitingNewPlan ||
        !isSignedIn(learner) ||
        isOtherLanguageActive(language)
      try {
        const answer = await api.getPlan(language)
        if (isStale()) return
        lastAnswered = thisRequest
        failedPolls = 0
        clearFailedRead()
        switch (answer.status) {
          case PlanStatus.READY: {
            const { status, ...plan } = answer
            set({ plan, status, homeOwnsPlanLoading: false, retryAction: null })
            notifyListeners('done')
            return get().stopPoller()
          }
          case PlanStatus.GENERATING:
            set({ status: answer.status })
            return get().startPoller(language)
          case PlanStatus.EMPTY:
            return set({ plan: null, status: answer.status, homeOwnsPlanLoading: false })
          case PlanStatus.FAILED:
            captureError('[fetchPlan] Backend returned PlanStatus.FAILED', undefined, { language })
            set({ retryAction: get().retryAction ?? (() => get().generatePlan(language)) })
            // Without a message, the old plan would look like the new one. The classic screens show their own
            // message.
            if (get().plan && get().loading) useToastStore.getState().showError('error.plan.failed.title')
            return handleFailure()
        }
      } catch (error) {
        const isFirstFailure = !failedRead && failedPolls === 0
        if (isFirstFailure) captureError('[fetchPlan] Failed to fetch plan', error) // report an outage only once
        if (isStale()) return
        if (get().loading && ++failedPolls < MAX_FAILED_POLLS) return get().startPoller(language)
        readAgainLater(language)
        handleFailure()
      }
    },

    generatePlanLanguageOnboarding: (request) => {
      const { userId, insights, onReady, ...answers } = request
      const previous = getUserActiveLanguage()
      const { plan, status } = get()
      const { fetchUserLanguages } = useUserLanguagesStore.getState()
      return generate(
        () => get().generatePlanLanguageOnboarding(request),
        async () => {
          try {
            const { language } = await onboardUserActiveLanguage(answers)
            await Promise.all([
              fetchUserLanguages(userId),
              requestNewPlan(language, api.generatePlan(language, insights)),
            ])
            await get().fetchPlan(language)
            finishIfReady(onReady)
          } catch (error) {
            if (previous && isSignedIn(userId)) {
              // If this fails, the new language stays active.
              await switchUserActiveLanguage(previous.language).catch(() => {})
              await fetchUserLanguages(userId)
              if (!isOtherLanguageActive(previous.language)) set({ plan, status })
            }
            throw error
          }
        },
      )
    },
    generatePlanOnboarding: (answers, onPlan) =>
      generate(
        () => get().generatePlanOnboarding(answers, onPlan),
        async () => {
          const plan = await getFirstPlan(answers)
          set({ retryAction: null }) // a retry later on would generate a plan that is never saved
          onPlan?.(plan)
          notifyListeners('done')
          return plan
        },
      ),
    generatePlanReset: (request) => {
      const { userId, onReady, ...answers } = request
      return generate(
        () => get().generatePlanReset(request),
        async () => {
          const language = getUserActiveLanguage()?.language
          if (!language) return
          await requestNewPlan(language, api.resetPlan(language, answers.goal, answers.level, get().plan))
          await get().fetchPlan(language)
          await onboardUserActiveLanguage({ language, ...answers })
          await useUserLanguagesStore.getState().fetchUserLanguages(userId)
          finishIfReady(onReady)
        },
      )
    },
    generatePlan: (language, insights) =>
      generate(
        () => get().generatePlan(language, insights),
        async () => {
          await requestNewPlan(language, api.generatePlan(language, insights))
          await get().fetchPlan(language)
          finishIfReady()
        },
      ),
    generatePlanCalibrated: (language, change, insights) =>
      generate(
        () => get().generatePlanCalibrated(language, change, insights),
        async () => {
          await requestNewPlan(language, api.calibratePlan(language, change, insights, get().plan))
          await get().fetchPlan(language)
        },
      ),

    getActiveObjective: () => activeObjective(get()),
    retry: async () => {
      if (!failedRead) return void (await get().retryAction?.())
      set({ loading: true })
      await get().fetchPlan(failedRead.language)
      if (poller === undefined) set({ loading: false })
    },
    subscribe,
    reset: () => {
      ignorePendingResponses()
      get().stopPoller()
      clearFailedRead()
      set({ plan: null, status: PlanStatus.NOT_FETCHED, retryAction: null })
    },
  }
})

export const activeObjective = ({ plan }: Pick<PlanState, 'plan'>) =>
  plan?.active_chapter.objectives.find(({ status }) => status === 'active')

// The plan of the previous language must not offer its objectives any more.
onLanguageChange((language) => {
  const { loading, homeOwnsPlanLoading, fetchPlan } = usePlanStore.getState()
  clearFailedRead()
  usePlanStore.setState({ plan: null, status: PlanStatus.NOT_FETCHED })
  // The language was changed on another device, so nothing on this device loads its plan.
  if (!loading && !homeOwnsPlanLoading) void fetchPlan(language)
})

function clearFailedRead() {
  failedRead?.stopRetrying()
  failedRead = undefined
}

function isOtherLanguageActive(language: string) {
  const active = getUserActiveLanguage()
  return active !== undefined && active.language !== language
}
