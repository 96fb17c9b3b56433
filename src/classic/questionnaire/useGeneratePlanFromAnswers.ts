import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { answersForAnalytics } from '@/core/account/answers'
import { getLearnerId } from '@/core/account/useAuth'
import type { LanguageAnswers } from '@/core/api/user'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { analytics } from '@/platform/services/analytics'
import { useBackOrHome } from '../controls/useBackOrHome'

/**
 * What the answers are for: "plan_reset" replaces the plan of the active language, the others create a language's
 * first plan.
 */
export type QuestionnaireSource = 'change_language' | 'v4_intro' | 'plan_reset'

/**
 * Returns a function that requests a plan for the answers. The questionnaire closes once the plan is ready.
 * `PlanLoadingPortal` shows the progress, and offers a retry after a failure.
 */
export function useGeneratePlanFromAnswers(source: QuestionnaireSource) {
  const router = useRouter()
  const goBack = useBackOrHome()
  const chapterId = usePlanStore(({ plan }) => plan?.active_chapter.id)
  const [request, setRequest] = useState<{ answers: LanguageAnswers; oldChapterId?: number }>()
  const hasNewPlan = request !== undefined && chapterId !== undefined && chapterId !== request.oldChapterId

  const closeQuestionnaire = useEffectEvent(() => {
    if (request) analytics.capture('language_onboarding_generate_plan_completed', answersForAnalytics(request.answers))
    if (source === 'v4_intro') router.replace('/(authenticated)/(tabs)')
    else goBack()
  })
  useEffect(() => {
    if (hasNewPlan) closeQuestionnaire()
  }, [hasNewPlan])

  return useOneAtATime(async (answers: LanguageAnswers) => {
    const userId = getLearnerId()
    if (!userId) return
    setRequest({ answers, oldChapterId: chapterId })
    analytics.capture('language_onboarding_generate_plan_started', answersForAnalytics(answers))
    const { generatePlanReset, generatePlanLanguageOnboarding } = usePlanStore.getState()
    const generatePlan = source === 'plan_reset' ? generatePlanReset : generatePlanLanguageOnboarding
    await generatePlan({ ...answers, userId }).catch((error) =>
      captureError('[LanguageOnboarding handleComplete] Failed to generate plan and save preferences', error, {
        flow: source,
      }),
    )
  })
}
