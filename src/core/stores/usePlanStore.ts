import { create } from 'zustand'
import { getFirstPlan } from '../account/firstPlan'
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
  /** Reads the plan of the active language every two seconds. */
  startPoller: () => void
  stopPoller: () => void
  /** Never throws: look at `status` afterwards. */
  fetchPlan: (language: string) => Promise<void>
  /** Adds a learned language and generates its plan. */
  generatePlanLanguageOnboarding: (
    request: LanguageAnswers & { userId: string; insights?: OnboardingInsight[] },
  ) => Promise<void>
  /** Generates the first plan, before there is an account. Returns it instead of storing it in `plan`. */
  generatePlanOnboarding: (answers: LanguageAnswers, onPlan?: (plan: OnboardingPlan) => void) => Promise<OnboardingPlan>
  /** Replaces the plan of the active language with one for other answers. */
  generatePlanReset: (request: Omit<LanguageAnswers, 'language'> & { userId: string }) => Promise<void>
  /** Calls `onRequested` once the server has accepted the request, also after a retry. */
  generatePlan: (language: string, insights?: OnboardingInsight[], onRequested?: () => unknown) => Promise<void>
  generatePlanCalibrated: (language: string, change: CalibrationChange, insights: OnboardingInsight[]) => Promise<void>
  getActiveObjective: () => Objective | undefined
  /** Reads the plan again. Generates one only if the server has none, or could not generate it. */
  retry: () => Promise<void>
  subscribe: (listener: (event: PlanEvent) => void) => () => void
  reset: () => void
}

const POLL_INTERVAL_MS = 2000
/** While the learner waits for a plan, an error appears only after this number of failed reads in a row. */
const MAX_FAILED_READS = 3
/** Generating a plan usually takes some seconds. If it takes longer than this, the plan counts as failed. */
const MAX_GENERATION_MS = 3 * 60_000

export const usePlanStore = create<PlanState>()((set, get) => {
  const { subscribe, notify: notifyListeners } = createListeners<[event: PlanEvent]>('[plan] Listener failed')
  let poller: ReturnType<typeof setInterval> | undefined
  /** Time of the server's first response that says that it is generating the plan. */
  let generatingSince: number | undefined
  /** Number of failed reads in a row. */
  let failures = 0
  let stopRetrying = () => {}
  /** Changes when the responses to earlier reads become outdated, for example because a new plan is requested. */
  let planNumber = 0

  /**
   * The common part of all functions that generate a plan: shows the loading state, remembers the retry, and reports
   * a failure to the listeners.
   */
  async function generate<T>(run: () => Promise<T>): Promise<T> {
    planNumber++
    generatingSince = undefined
    set({ loading: true, retryAction: () => generate(run) })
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

  /** Reads the plan that has just been requested. Reads that have started before it return the old one. */
  function fetchNewPlan(language: string) {
    planNumber++
    return get().fetchPlan(language)
  }

  function handleResponse(response: Awaited<ReturnType<typeof api.getPlan>>, language: string) {
    switch (response.status) {
      case PlanStatus.READY: {
        const { status, ...plan } = response
        generatingSince = undefined
        set({ plan, status, homeOwnsPlanLoading: false, retryAction: null })
        notifyListeners('done')
        return get().stopPoller()
      }
      case PlanStatus.GENERATING:
        generatingSince ??= Date.now()
        if (Date.now() - generatingSince > MAX_GENERATION_MS)
          return handleFailedPlan(language, '[fetchPlan] Generating the plan takes too long')
        set({ status: response.status })
        return get().startPoller()
      case PlanStatus.EMPTY: {
        const status = get().retryAction ? PlanStatus.FAILED : response.status // the request for a plan has failed
        return set({ plan: null, status, homeOwnsPlanLoading: false })
      }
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

    startPoller: () => {
      set({ loading: true })
      poller ??= setInterval(() => {
        const language = getUserActiveLanguage()?.language
        if (language) void get().fetchPlan(language)
      }, POLL_INTERVAL_MS)
    },
    stopPoller: () => {
      clearInterval(poller)
      poller = undefined
      set({ loading: false })
    },

    fetchPlan: async (language) => {
      const learner = getLearnerId()
      if (!learner) return // a talk can end because the learner signs out
      const number = planNumber
      const isOutdated = () => number !== planNumber || !isSignedIn(learner) || isOtherLanguageActive(language)
      try {
        const response = await api.getPlan(language)
        if (isOutdated()) return
        failures = 0
        handleResponse(response, language)
      } catch (error) {
        if (failures === 0) captureError('[fetchPlan] Failed to fetch plan', error) // report an outage only once
        if (isOutdated()) return
        failures++
        if (get().loading && failures < MAX_FAILED_READS) return get().startPoller()
        stopRetrying()
        stopRetrying = tryAgainLater(failures, () => void get().fetchPlan(language))
        showFailure()
      }
    },

    generatePlanLanguageOnboarding: ({ userId, insights, ...answers }) =>
      generate(async () => {
        const { fetchUserLanguages } = useUserLanguagesStore.getState()
        const previousLanguage = getUserActiveLanguage()?.language
        const { plan, status } = get()
        try {
          const { language } = await onboardUserActiveLanguage(answers)
          await Promise.all([fetchUserLanguages(userId), api.generatePlan(language, insights)])
          await fetchNewPlan(language)
        } catch (error) {
          if (previousLanguage && isSignedIn(userId)) {
            await switchUserActiveLanguage(previousLanguage).catch(() => {}) // then the new language stays active
            await fetchUserLanguages(userId)
            if (!isOtherLanguageActive(previousLanguage)) set({ plan, status })
          }
          throw error
        }
      }),
    generatePlanOnboarding: (answers, onPlan) =>
      generate(async () => {
        const plan = await getFirstPlan(answers)
        set({ retryAction: null }) // a retry later on would generate a plan that is never saved
        onPlan?.(plan)
        notifyListeners('done')
        return plan
      }),
    generatePlanReset: ({ userId, ...answers }) =>
      generate(async () => {
        const language = getUserActiveLanguage()?.language
        if (!language) return
        await api.resetPlan(language, answers.goal, answers.level, get().plan)
        await fetchNewPlan(language)
        await onboardUserActiveLanguage({ language, ...answers })
        await useUserLanguagesStore.getState().fetchUserLanguages(userId)
      }),
    generatePlan: (language, insights, onRequested) =>
      generate(async () => {
        await api.generatePlan(language, insights)
        onRequested?.()
        await fetchNewPlan(language)
      }),
    generatePlanCalibrated: (language, change, insights) =>
      generate(async () => {
        await api.calibratePlan(language, change, insights, get().plan)
        await fetchNewPlan(language)
      }),

    getActiveObjective: () => activeObjective(get()),
    retry: async () => {
      const { status, retryAction, fetchPlan } = get()
      const language = getUserActiveLanguage()?.language
      set({ loading: true })
      // With another status, the request for a new plan has failed, and the server has at most the old one.
      const wasRequested = language !== undefined && status === PlanStatus.FAILED
      const mayHavePlan = wasRequested && (failures > 0 || (await isReady(language)))
      if (retryAction && !mayHavePlan) return void (await retryAction())
      if (language) await fetchPlan(language)
      stopLoadingUnlessPolling()
    },
    subscribe,
    reset: () => {
      planNumber++
      generatingSince = undefined
      stopRetrying()
      get().stopPoller()
      set({ plan: null, status: PlanStatus.NOT_FETCHED, retryAction: null })
    },
  }
})

const isReady = async (language: string) =>
  (await api.getPlan(language).catch(() => undefined))?.status === PlanStatus.READY

export const activeObjective = ({ plan }: Pick<PlanState, 'plan'>) =>
  plan?.active_chapter.objectives.find(({ status }) => status === 'active')

// The plan of the previous language must not offer its objectives any more.
onLanguageChange((language) => {
  const { loading, homeOwnsPlanLoading, fetchPlan } = usePlanStore.getState()
  usePlanStore.setState({ plan: null, status: PlanStatus.NOT_FETCHED })
  // The language was changed on another device, so nothing on this device loads its plan.
  if (!loading && !homeOwnsPlanLoading) void fetchPlan(language)
})

function isOtherLanguageActive(language: string) {
  const active = getUserActiveLanguage()
  return active !== undefined && active.language !== language
}
