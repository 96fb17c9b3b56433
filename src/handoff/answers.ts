import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import type { Level } from '@/core/constants'

export type OnboardingAnswers = {
  language: string
  goal: string
  level: Level
  dailyLearningGoal: string
  targetArea: string
}

/** What the learner chose and told the tutor. The talk may have ended without an answer: then the usual one stands in. */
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

/** Leaves the answers where the creation of the account reads them. */
export function keepAnswers(answers: OnboardingAnswers) {
  useUserOnboardingData.setState({
    selectedLanguage: answers.language,
    selectedGoal: answers.goal,
    selectedLevel: answers.level,
    selectedDailyLearningGoal: answers.dailyLearningGoal,
    selectedTargetArea: answers.targetArea,
  })
}

/** The answers by the names that events give them. */
export const reportedAnswers = ({ language, goal, level, dailyLearningGoal, targetArea }: OnboardingAnswers) => ({
  language,
  goal,
  level,
  daily_learning_goal: dailyLearningGoal,
  target_area: targetArea,
})
