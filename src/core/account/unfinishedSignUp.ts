import { z } from 'zod'
import { storage } from '@/platform/storage'
import { OnboardingPlanResponseSchema, VoiceOnboardingResultSchema } from '../records/plan'
import { LevelSchema } from '../records/user'
import { captureWarning } from '../report'
import { detectDeviceLanguage } from '../texts/languages'
import { setOnboardingPlanReady, startOnboardingPlanPrewarm } from './planPrewarm'
import { getLearnerId } from './useAuth'
import { UNFINISHED_SIGN_UP, useUserOnboardingData } from './useUserOnboardingData'

const text = z.string().nullable()

const SignUpSchema = z.object({
  /** Linking an identity to a session leaves this id as it is. */
  learner: z.string(),
  selections: z.object({
    selectedLanguage: z.string(),
    selectedLevel: LevelSchema,
    selectedGoal: text,
    selectedDailyLearningGoal: text,
    selectedTargetArea: text,
    displayName: text,
    generatedPlan: OnboardingPlanResponseSchema.nullable(),
    voiceOnboardingResult: VoiceOnboardingResultSchema.nullable(),
  }),
})

/** Keeps the answers on the device until an account is made of them: the app may be closed before it is there. */
export async function keepSignUp() {
  const learner = getLearnerId()
  const signUp = { learner, selections: useUserOnboardingData.getState() }
  await storage.setItem(UNFINISHED_SIGN_UP, JSON.stringify(signUp))
}

/** Brings back the answers of this learner's sign-up, with a first plan on its way. Says whether there were any. */
export async function resumeSignUp(learner: string) {
  const kept = await readSignUp()
  if (kept?.learner !== learner) return false
  useUserOnboardingData.setState(kept.selections)
  const { selectedLanguage: language, selectedLevel: level, selectedGoal, generatedPlan } = kept.selections
  if (!generatedPlan) {
    const nativeLanguage = detectDeviceLanguage()
    startOnboardingPlanPrewarm({ language, level, goal: selectedGoal ?? '', nativeLanguage }, setOnboardingPlanReady)
  }
  return true
}

async function readSignUp() {
  try {
    return SignUpSchema.nullable().parse(JSON.parse((await storage.getItem(UNFINISHED_SIGN_UP)) ?? 'null'))
  } catch (error) {
    captureWarning('[signUp] Failed to read the answers', error)
    return null
  }
}
