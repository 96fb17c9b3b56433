import { create } from 'zustand'
import { storage } from '@/platform/storage'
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
  /** The first name in the learner's Google account. A new account gets it if there is no `displayName`. */
  givenName: string | null
  voiceOnboardingResult: VoiceOnboardingResult | null
}

/**
 * `setSelectedLanguage`, `setDisplayName` and so on. Each takes a value, or a function that receives the current
 * value.
 */
type Setters = {
  [Field in keyof Selections as `set${Capitalize<Field>}`]: (
    value: Selections[Field] | ((previous: Selections[Field]) => Selections[Field]),
  ) => void
}

const nothingSelected: Selections = {
  selectedLanguage: null,
  selectedLevel: null,
  selectedGoal: null,
  selectedDailyLearningGoal: null,
  selectedTargetArea: null,
  displayName: null,
  givenName: null,
  voiceOnboardingResult: null,
}

export const useUserOnboardingData = create<Selections & Setters>()((set) => {
  const setter =
    <Field extends keyof Selections>(field: Field) =>
    (value: Selections[Field] | ((previous: Selections[Field]) => Selections[Field])) =>
      set((previous) => ({ [field]: typeof value === 'function' ? value(previous[field]) : value }))
  return {
    ...nothingSelected,
    setSelectedLanguage: setter('selectedLanguage'),
    setSelectedLevel: setter('selectedLevel'),
    setSelectedGoal: setter('selectedGoal'),
    setSelectedDailyLearningGoal: setter('selectedDailyLearningGoal'),
    setSelectedTargetArea: setter('selectedTargetArea'),
    setDisplayName: setter('displayName'),
    setGivenName: setter('givenName'),
    setVoiceOnboardingResult: setter('voiceOnboardingResult'),
  }
})

/** Storage key of the answers, until the account has been created. */
export const UNFINISHED_SIGN_UP_KEY = 'unfinished_sign_up'

/** Deletes the answers, because the account has been created or the learner has started over. */
export async function clearOnboardingSelections() {
  // Keep the name of the Google account, because the learner may stay signed in. The next sign-in replaces it.
  useUserOnboardingData.setState(({ givenName }) => ({ ...nothingSelected, givenName }))
  await storage.removeItem(UNFINISHED_SIGN_UP_KEY)
}
