import { useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { LanguageAnswers } from '@/core/api/user'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { analytics } from '@/platform/analytics'
import { useBackOrHome } from '../controls/useBackOrHome'

/** "plan_reset": the active language's plan begins anew; else the language gets its first one. */
export type QuestionnaireSource = 'change_language' | 'v4_intro' | 'plan_reset'

/** Gives a function that has the plan made and leaves the questions once it is ready. */
export function usePlanFinish({ language, source }: { language: string; source: QuestionnaireSource }) {
  const router = useRouter()
  const goBack = useBackOrHome()
  const { user } = useAuth()
  /** What is to be done once there is a plan. */
  const pending = useRef<() => void>(undefined)
  /** The plan was not there at the first attempt: it may still come, or be asked for again. */
  const isLate = useRef(false)

  function succeed() {
    const leave = pending.current
    pending.current = undefined
    leave?.()
  }
  useEffect(
    () =>
      usePlanStore.getState().subscribe((event) => {
        // After a failure another language is active again, and its plan is none of ours.
        if (event === 'done' && isLate.current && getUserActiveLanguage()?.language === language) succeed()
      }),
    [],
  )

  return async (answers: Omit<LanguageAnswers, 'language'>) => {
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
    isLate.current = false
    pending.current = () => {
      report('completed')
      if (source === 'v4_intro') router.replace('/(authenticated)/(tabs)')
      else goBack()
    }
    const { generatePlanReset, generatePlanLanguageOnboarding } = usePlanStore.getState()
    try {
      if (source === 'plan_reset') await generatePlanReset({ ...answers, userId: user.id, onReady: succeed })
      else await generatePlanLanguageOnboarding({ ...answers, language, userId: user.id, onReady: succeed })
    } catch (error) {
      captureError('[LanguageOnboarding handleComplete] Failed to generate plan and save preferences', error, {
        flow: source,
      })
    }
    isLate.current = true
  }
}
