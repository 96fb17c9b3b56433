import type { LanguageAnswers } from '../api/user'
import { useUserOnboardingData } from './useUserOnboardingData'

/** Returns the learner's answers from the onboarding. Missing answers get a default value. */
export function readAnswers(): LanguageAnswers {
  const chosen = useUserOnboardingData.getState()
  return {
    language: chosen.selectedLanguage ?? 'French',
    goal: chosen.selectedGoal ?? 'travel',
    level: chosen.selectedLevel ?? 1,
    dailyLearningGoal: chosen.selectedDailyLearningGoal ?? 'casual',
    targetArea: chosen.selectedTargetArea ?? 'confidence',
  }
}

/** Returns what the tutor has found out about the learner's goals. Undefined if they have not talked. */
export const readInsights = () => useUserOnboardingData.getState().voiceOnboardingResult?.insights

/** Returns the answers with the property names that analytics events use. */
export const answersForAnalytics = ({ language, goal, level, dailyLearningGoal, targetArea }: LanguageAnswers) => ({
  language,
  goal,
  level,
  daily_learning_goal: dailyLearningGoal ?? null,
  target_area: targetArea ?? null,
})
