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
import { ignorePendingResponses, requestNewPlan, trackPlanRequest } from './planRequests'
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
/** While a plan is being generated, polling stops after this number of failed requests in a row. */
const MAX_FAILED_POLLS = 3
/** Generating a plan usually takes some seconds. If it takes longer than this, the plan counts as failed. */
const MAX_GENERATION_MS = 3 * 60_000

let poller: { language: string; timer: ReturnType<typeof setInterval> } | undefined
/** The number of failed requests in a row while a plan is being generated. */
let failedPolls = 0
/** Set while the server generates a plan. `since` is the time of its first response that says so. */
let generation: { language: string; since: number } | undefined
/** Set while the plan can't be read. `failures` is the number of failed attempts in a row. */
let failedRead: { language: string; failures: number; stopRetrying: () => void } | undefined
const { subscribe, notify: notifyListeners } = createListeners<[event: PlanEvent]>('[plan] Listener failed')

export const usePlanStore = create<PlanState>()((set, get) => {
  /**
   * The common part of all functions that generate a plan: shows the loading state, remembers the retry, and reports
   * a failure to the listeners.
   */
  async function generate<T>({ run, retryAction }: { run: () => Promise<T>; retryAction: () => Promise<unknown> }) {
    generation = undefined
    set({ loading: true, retryAction })
    try {
      return await run()
    } catch (error) {
      const hasActiveLanguage = getUserActiveLanguage() !== undefined
      if (hasActiveLanguage && !get().plan) set({ status: PlanStatus.FAILED, homeOwnsPlanLoading: false })
      notifyListeners('force-stop')
      throw error
    } finally {
      stopLoadingUnlessPolling()
    }
  }

  /** The poller keeps `loading` true until the plan is ready. */
  function stopLoadingUnlessPolling() {
    if (poller === undefined) set({ loading: false })
  }

  function notifyIfReady(onReady?: () => void) {
    if (get().status !== PlanStatus.READY) return
    onReady?.()
    notifyListeners('done')
  }

  function handleResponse(response: Awaited<ReturnType<typeof api.getPlan>>, language: string) {
    if (response.status !== PlanStatus.GENERATING) generation = undefined
    switch (response.status) {
      case PlanStatus.READY: {
        const { status, ...plan } = response
        set({ plan, status, homeOwnsPlanLoading: false, retryAction: null })
        notifyListeners('done')
        return get().stopPoller()
      }
      case PlanStatus.GENERATING:
        if (generation?.language !== language) generation = { language, since: Date.now() }
        if (Date.now() - generation.since > MAX_GENERATION_MS)
          return handleFailedPlan(language, '[fetchPlan] Generating the plan takes too long')
        set({ status: response.status })
        return get().startPoller(language)
      case PlanStatus.EMPTY:
        return set({ plan: null, status: response.status, homeOwnsPlanLoading: false })
      case PlanStatus.FAILED:
        return handleFailedPlan(language, '[fetchPlan] Backend returned PlanStatus.FAILED')
    }
  }

  /** Shows that the server could not generate the plan, and lets the learner request another one. */
  function handleFailedPlan(language: string, message: string) {
    captureError(message, undefined, { language })
    const { plan, loading, retryAction, generatePlan } = get()
    set({ retryAction: retryAction ?? (() => generatePlan(language)) })
    // Without a message, the old plan would look like the new one. The classic screens show their own message.
    if (plan && loading) useToastStore.getState().showError('error.plan.failed.title')
    showFailure()
  }

  /**
   * Continues polling if a plan is being generated and only a few requests have failed. Otherwise, shows the failure
   * and reads the plan again later.
   */
  function handleFailedRequest(language: string) {
    if (get().loading) {
      failedPolls++
      if (failedPolls < MAX_FAILED_POLLS) return get().startPoller(language)
    }
    readAgainLater(language)
    showFailure()
  }

  function readAgainLater(language: string) {
    const failures = (failedRead?.failures ?? 0) + 1
    clearFailedRead()
    failedRead = { language, failures, stopRetrying: tryAgainLater(failures, () => void get().fetchPlan(language)) }
  }

  function showFailure() {
    const { plan, loading, stopPoller } = get()
    set({ status: PlanStatus.FAILED, homeOwnsPlanLoading: false })
    const canContinueWithOldPlan = plan && !loading
    if (!canContinueWithOldPlan) notifyListeners('force-stop')
    stopPoller()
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
      const request = trackPlanRequest(language)
      const isOutdated = () => request.isOutdated() || !isSignedIn(learner) || isOtherLanguageActive(language)
      try {
        const response = await api.getPlan(language)
        if (isOutdated()) return
        request.markAsAnswered()
        failedPolls = 0
        clearFailedRead()
        handleResponse(response, language)
      } catch (error) {
        const isFirstFailure = !failedRead && failedPolls === 0
        if (isFirstFailure) captureError('[fetchPlan] Failed to fetch plan', error) // report an outage only once
        if (!isOutdated()) handleFailedRequest(language)
      }
    },

    generatePlanLanguageOnboarding: (request) => {
      const { userId, insights, onReady, ...answers } = request
      const previousLanguage = getUserActiveLanguage()?.language
      const { plan: previousPlan, status: previousStatus } = get()

      async function addLanguage() {
        const { language } = await onboardUserActiveLanguage(answers)
        await Promise.all([
          useUserLanguagesStore.getState().fetchUserLanguages(userId),
          requestNewPlan(language, api.generatePlan(language, insights)),
        ])
        await get().fetchPlan(language)
        notifyIfReady(onReady)
      }
      async function returnToPreviousLanguage() {
        if (!previousLanguage || !isSignedIn(userId)) return
        await switchUserActiveLanguage(previousLanguage).catch(() => {}) // if this fails, the new language stays active
        await useUserLanguagesStore.getState().fetchUserLanguages(userId)
        if (!isOtherLanguageActive(previousLanguage)) set({ plan: previousPlan, status: previousStatus })
      }
      return generate({
        run: async () => {
          try {
            await addLanguage()
          } catch (error) {
            await returnToPreviousLanguage()
            throw error
          }
        },
        retryAction: () => get().generatePlanLanguageOnboarding(request),
      })
    },
    generatePlanOnboarding: (answers, onPlan) =>
      generate({
        run: async () => {
          const plan = await getFirstPlan(answers)
          set({ retryAction: null }) // a retry later on would generate a plan that is never saved
          onPlan?.(plan)
          notifyListeners('done')
          return plan
        },
        retryAction: () => get().generatePlanOnboarding(answers, onPlan),
      }),
    generatePlanReset: (request) => {
      const { userId, onReady, ...answers } = request
      return generate({
        run: async () => {
          const language = getUserActiveLanguage()?.language
          if (!language) return
          await requestNewPlan(language, api.resetPlan(language, answers.goal, answers.level, get().plan))
          await get().fetchPlan(language)
          await onboardUserActiveLanguage({ language, ...answers })
          await useUserLanguagesStore.getState().fetchUserLanguages(userId)
          notifyIfReady(onReady)
        },
        retryAction: () => get().generatePlanReset(request),
      })
    },
    generatePlan: (language, insights) =>
      generate({
        run: async () => {
          await requestNewPlan(language, api.generatePlan(language, insights))
          await get().fetchPlan(language)
          notifyIfReady()
        },
        retryAction: () => get().generatePlan(language, insights),
      }),
    generatePlanCalibrated: (language, change, insights) =>
      generate({
        run: async () => {
          await requestNewPlan(language, api.calibratePlan(language, change, insights, get().plan))
          await get().fetchPlan(language)
        },
        retryAction: () => get().generatePlanCalibrated(language, change, insights),
      }),

    getActiveObjective: () => activeObjective(get()),
    retry: async () => {
      if (!failedRead) return void (await get().retryAction?.())
      set({ loading: true })
      await get().fetchPlan(failedRead.language)
      stopLoadingUnlessPolling()
    },
    subscribe,
    reset: () => {
      ignorePendingResponses()
      get().stopPoller()
      clearFailedRead()
      generation = undefined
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
