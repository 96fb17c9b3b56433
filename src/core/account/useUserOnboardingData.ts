import { create } from 'zustand'
import type { Level } from '../constants'
import type { VoiceOnboardingResult } from '../records/plan'

/**
 * What a new learner has chosen before there is an account. It is lost if the app restarts before `storeSignUp` has
 * run.
 */
type Selections = {
  /** A language name, such as "Spanish". */
  selectedLanguage: string | null
  selectedLevel: Level | null
  selectedGoal: string | null
  selectedDailyLearningGoal: string | null
  selectedTargetArea: string | null
  /** The name that the learner has typed. */
  displayName: string | null
  voiceOnboardingResult: VoiceOnboardingResult | null
}

/** The names in the Google account that the learner has chosen last. */
type GoogleNames = { givenName: string | null; fullName: string | null }

/** `setSelectedLanguage`, `setDisplayName` and so on. */
type Setters = { [Field in keyof Selections as `set${Capitalize<Field>}`]: (value: Selections[Field]) => void }

const nothingSelected: Selections = {
  selectedLanguage: null,
  selectedLevel: null,
  selectedGoal: null,
  selectedDailyLearningGoal: null,
  selectedTargetArea: null,
  displayName: null,
  voiceOnboardingResult: null,
}

export const useUserOnboardingData = create<Selections & GoogleNames & Setters>()((set) => ({
  ...nothingSelected,
  givenName: null,
  fullName: null,
  setSelectedLanguage: (selectedLanguage) => set({ selectedLanguage }),
  setSelectedLevel: (selectedLevel) => set({ selectedLevel }),
  setSelectedGoal: (selectedGoal) => set({ selectedGoal }),
  setSelectedDailyLearningGoal: (selectedDailyLearningGoal) => set({ selectedDailyLearningGoal }),
  setSelectedTargetArea: (selectedTargetArea) => set({ selectedTargetArea }),
  setDisplayName: (displayName) => set({ displayName }),
  setVoiceOnboardingResult: (voiceOnboardingResult) => set({ voiceOnboardingResult }),
}))

/**
 * Forgets the answers, because the account has been created or the learner starts over. The names in the Google account
 * stay, because the learner may still be signed in.
 */
export const clearOnboardingSelections = () => useUserOnboardingData.setState(nothingSelected)
