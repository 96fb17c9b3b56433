import { z } from 'zod'
import { storage } from '@/platform/storage'
import { VoiceOnboardingResultSchema } from '../records/plan'
import { LevelSchema } from '../records/user'
import { captureWarning } from '../report'
import { getLearnerId } from './useAuth'
import { UNFINISHED_SIGN_UP_KEY, useUserOnboardingData } from './useUserOnboardingData'

const text = z.string().nullable()

const SignUpSchema = z.object({
  /** The id of the session's user. It stays the same when an identity is linked. */
  learner: z.string(),
  selections: z.object({
    selectedLanguage: z.string(),
    /** Null until the learner has talked with the tutor. */
    selectedLevel: LevelSchema.nullable(),
    selectedGoal: text,
    selectedDailyLearningGoal: text,
    selectedTargetArea: text,
    displayName: text,
    voiceOnboardingResult: VoiceOnboardingResultSchema.nullable(),
  }),
})

/** Stores the answers of the onboarding on the device, in case the app is closed before the account is created. */
export async function storeSignUp() {
  const learner = getLearnerId()
  const signUp = { learner, selections: useUserOnboardingData.getState() }
  await storage.setItem(UNFINISHED_SIGN_UP_KEY, JSON.stringify(signUp))
}

/** Restores the stored answers of this learner. Returns whether there were any. */
export async function resumeSignUp(learner: string) {
  const kept = await readSignUp()
  if (kept?.learner !== learner) return false
  useUserOnboardingData.setState(kept.selections)
  return true
}

/** Returns whether the creation of this learner's account was started on this device, but not finished. */
export const hasUnfinishedSignUp = async (learner: string) => (await readSignUp())?.learner === learner

async function readSignUp() {
  try {
    return SignUpSchema.nullable().parse(JSON.parse((await storage.getItem(UNFINISHED_SIGN_UP_KEY)) ?? 'null'))
  } catch (error) {
    captureWarning('[signUp] Failed to read the answers', error)
    return null
  }
}
