import { useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'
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

/** Returns a function that generates the plan from the answers, and closes the questionnaire once the plan is ready. */
export function useGeneratePlanFromAnswers({ language, source }: { language: string; source: QuestionnaireSource }) {
  const router = useRouter()
  const goBack = useBackOrHome()
  const { user } = useAuth()
  /** Closes the questionnaire if the plan arrives after the first attempt, for example after a retry. */
  const closeLater = useRef<() => void>(undefined)
  useEffect(
    () =>
      usePlanStore.getState().subscribe((event) => {
        // After a failure, the previous language is active again. Ignore its plan.
        const isForThisLanguage = getUserActiveLanguage()?.language === language
        if (event === 'done' && isForThisLanguage) closeLater.current?.()
      }),
    [],
  )

  return useOneAtATime(async (answers: Omit<LanguageAnswers, 'language'>) => {
    if (!user) return
    const report = (event: string) =>
      analytics.capture(`language_onboarding_generate_plan_${event}`, {
        language,
        level: answers.level,
        goal: answers.goal,
        daily_learning_goal: answers.dailyLearningGoal ?? null,
        target_area: answers.targetArea ?? null,
      })
    report('started')
    let isClosed = false
    function closeQuestionnaire() {
      if (isClosed) return
      isClosed = true
      report('completed')
      if (source === 'v4_intro') router.replace('/(authenticated)/(tabs)')
      else goBack()
    }
    closeLater.current = undefined
    const { generatePlanReset, generatePlanLanguageOnboarding } = usePlanStore.getState()
    const request = { ...answers, userId: user.id, onReady: closeQuestionnaire }
    try {
      if (source === 'plan_reset') await generatePlanReset(request)
      else await generatePlanLanguageOnboarding({ ...request, language })
    } catch (error) {
      captureError('[LanguageOnboarding handleComplete] Failed to generate plan and save preferences', error, {
        flow: source,
      })
    }
    closeLater.current = closeQuestionnaire
  })
}
