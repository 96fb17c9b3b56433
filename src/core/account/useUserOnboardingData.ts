import { create } from 'zustand'
import { storage } from '@/platform/storage'
import type { Level } from '../constants'
import type { OnboardingPlan, VoiceOnboardingResult } from '../records/plan'

/** What a new learner chose before there is an account to keep it. A restart of the app forgets it before `keepSignUp`. */
type Selections = {
  /** A language name, such as "Spanish". */
  selectedLanguage: string | null
  selectedLevel: Level | null
  selectedGoal: string | null
  selectedDailyLearningGoal: string | null
  selectedTargetArea: string | null
  displayName: string | null
  generatedPlan: OnboardingPlan | null
  voiceOnboardingResult: VoiceOnboardingResult | null
}

/** `setSelectedLanguage`, `setDisplayName` and so on; each takes a value, or a function of the held one. */
type Setters = {
  [Field in keyof Selections as `set${Capitalize<Field>}`]: (
    value: Selections[Field] | ((held: Selections[Field]) => Selections[Field]),
  ) => void
}

const nothingSelected: Selections = {
  selectedLanguage: null,
  selectedLevel: null,
  selectedGoal: null,
  selectedDailyLearningGoal: null,
  selectedTargetArea: null,
  displayName: null,
  generatedPlan: null,
  voiceOnboardingResult: null,
}

export const useUserOnboardingData = create<Selections & Setters>()((set) => {
  const setter =
    <Field extends keyof Selections>(field: Field) =>
    (value: Selections[Field] | ((held: Selections[Field]) => Selections[Field])) =>
      set((held) => ({ [field]: typeof value === 'function' ? value(held[field]) : value }))
  return {
    ...nothingSelected,
    setSelectedLanguage: setter('selectedLanguage'),
    setSelectedLevel: setter('selectedLevel'),
    setSelectedGoal: setter('selectedGoal'),
    setSelectedDailyLearningGoal: setter('selectedDailyLearningGoal'),
    setSelectedTargetArea: setter('selectedTargetArea'),
    setDisplayName: setter('displayName'),
    setGeneratedPlan: setter('generatedPlan'),
    setVoiceOnboardingResult: setter('voiceOnboardingResult'),
  }
})

/** Where the device keeps the answers of a sign-up that is under way. */
export const UNFINISHED_SIGN_UP = 'unfinished_sign_up'

/** The answers have become an account, or are not wanted any more. */
export async function clearOnboardingSelections() {
  // First: a check of the account that finds no selections would go on with these.
  await storage.removeItem(UNFINISHED_SIGN_UP)
  useUserOnboardingData.setState(nothingSelected)
}

export function hasSelections() {
  const held = useUserOnboardingData.getState()
  const { selectedLanguage, selectedLevel, selectedGoal, selectedDailyLearningGoal, selectedTargetArea } = held
  return Boolean(
    selectedLanguage ||
      selectedLevel ||
      selectedGoal ||
      selectedDailyLearningGoal ||
      selectedTargetArea ||
      held.displayName,
  )
}
