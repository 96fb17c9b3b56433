import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import type { Level } from '@/core/constants'

export type OnboardingAnswers = {
  language: string
  goal: string
  level: Level
  dailyLearningGoal: string
  targetArea: string
}

/** Returns the learner's answers from the onboarding. Missing answers get a default value. */
export function readAnswers(): OnboardingAnswers {
  const chosen = useUserOnboardingData.getState()
  return {
    language: chosen.selectedLanguage ?? 'French',
    goal: chosen.selectedGoal ?? 'travel',
    level: chosen.selectedLevel ?? 1,
    dailyLearningGoal: chosen.selectedDailyLearningGoal ?? 'casual',
    targetArea: chosen.selectedTargetArea ?? 'confidence',
  }
}

/** Writes the answers to the store from which `createAccount` reads them. */
export function storeAnswers(answers: OnboardingAnswers) {
  useUserOnboardingData.setState({
    selectedLanguage: answers.language,
    selectedGoal: answers.goal,
    selectedLevel: answers.level,
    selectedDailyLearningGoal: answers.dailyLearningGoal,
    selectedTargetArea: answers.targetArea,
  })
}

/** Returns the answers with the property names that analytics events use. */
export const answersForAnalytics = ({ language, goal, level, dailyLearningGoal, targetArea }: OnboardingAnswers) => ({
  language,
  goal,
  level,
  daily_learning_goal: dailyLearningGoal,
  target_area: targetArea,
})
