import { useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'
import { answersForAnalytics } from '@/core/account/answers'
import { useAuth } from '@/core/account/useAuth'
import type { LanguageAnswers } from '@/core/api/user'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useOneAtATime } from '@/design/useOneAtATime'
import { analytics } from '@/platform/analytics'
import { useBackOrHome } from '../controls/useBackOrHome'

/**
 * What the answers are for: "plan_reset" replaces the plan of the active language, the others create a language's
 * first plan.
 */
export type QuestionnaireSource = 'change_language' | 'v4_intro' | 'plan_reset'

type Answers = Omit<LanguageAnswers, 'language'>

/** Returns a function that generates the plan from the answers, and closes the questionnaire once the plan is ready. */
export function useGeneratePlanFromAnswers({ language, source }: { language: string; source: QuestionnaireSource }) {
  const router = useRouter()
  const goBack = useBackOrHome()
  const { user } = useAuth()
  const setOnPlanReady = useOnPlanReady(language)

  return useOneAtATime(async (answers: Answers) => {
    if (!user) return
    const event = answersForAnalytics({ ...answers, language })
    analytics.capture('language_onboarding_generate_plan_started', event)
    let isClosed = false
    function closeQuestionnaire() {
      if (isClosed) return // the store can report the same plan several times
      isClosed = true
      analytics.capture('language_onboarding_generate_plan_completed', event)
      if (source === 'v4_intro') router.replace('/(authenticated)/(tabs)')
      else goBack()
    }
    // While the request is running, the store can report the plan before the answers are saved. Ignore that report: the
    // request calls `onReady` when both are done.
    setOnPlanReady(undefined)
    const request = { ...answers, userId: user.id, onReady: closeQuestionnaire }
    const { generatePlanReset, generatePlanLanguageOnboarding } = usePlanStore.getState()
    let isRefused = false
    try {
      if (source === 'plan_reset') await generatePlanReset(request)
      else await generatePlanLanguageOnboarding({ ...request, language })
    } catch (error) {
      captureError('[LanguageOnboarding handleComplete] Failed to generate plan and save preferences', error, {
        flow: source,
      })
      isRefused = true
    }
    // If there is no plan yet, the server is still generating it, or the learner can retry after a failure.
    setOnPlanReady(() => {
      // When the app returns, it reads the old plan again. Only during a retry can a plan be a new one.
      if (!isRefused || usePlanStore.getState().loading) closeQuestionnaire()
    })
  })
}

/** Returns a function that sets the callback for when the store reports a plan of `language`, or removes it. */
function useOnPlanReady(language: string) {
  const onReadyRef = useRef<() => void>(undefined)
  useEffect(
    () =>
      usePlanStore.getState().subscribe((event) => {
        // After a failure, the previous language is active again. Ignore its plan.
        const isForThisLanguage = getUserActiveLanguage()?.language === language
        if (event === 'done' && isForThisLanguage) onReadyRef.current?.()
      }),
    [],
  )
  return (onReady: (() => void) | undefined) => {
    onReadyRef.current = onReady
  }
}
