import { z } from 'zod'
import { storage } from '@/platform/runtime/storage'
import { VoiceOnboardingResultSchema } from '../records/plan'
import { LevelSchema } from '../records/user'
import { captureError, captureWarning } from '../report'
import { onLanguageChange } from '../stores/useUserLanguagesStore'
import { ensureAnonSession } from './anonymousSession'
import { getLearnerId } from './useAuth'
import { useUserOnboardingData } from './useUserOnboardingData'

const STORAGE_KEY = 'unfinished_sign_up'
const nullableText = z.string().nullable()

const SignUpSchema = z.object({
  /** The learner's id. It stays the same when a Google account is linked. */
  learner: z.string(),
  /** True once the learner has chosen to sign up with these answers. */
  isRequested: z.boolean(),
  selections: z.object({
    selectedLanguage: z.string(),
    /** Null until the learner has talked with the tutor. */
    selectedLevel: LevelSchema.nullable(),
    selectedGoal: nullableText,
    selectedDailyLearningGoal: nullableText,
    selectedTargetArea: nullableText,
    displayName: nullableText,
    givenName: nullableText,
    fullName: nullableText,
    voiceOnboardingResult: VoiceOnboardingResultSchema.nullable(),
  }),
})

/**
 * Stores the answers of the onboarding on the device, in case the app is closed. With `isRequested`, the next start
 * creates the account. Otherwise it shows the onboarding again.
 */
export async function storeSignUp({ isRequested }: { isRequested: boolean }) {
  const learner = getLearnerId()
  if (!learner) return // the classic screens need no session before the sign-up
  const signUp = { learner, isRequested, selections: useUserOnboardingData.getState() }
  await storage.setItem(STORAGE_KEY, JSON.stringify(signUp))
}

/**
 * Stores the answers for a new anonymous session after a failed sign-up. The learner can then try again without another
 * talk, even after a restart of the app.
 */
export async function keepAnswersForRetry() {
  try {
    await ensureAnonSession()
    await storeSignUp({ isRequested: false })
  } catch (error) {
    captureError('[signUp] No session for another try', error)
  }
}

/** Deletes the stored answers, because the server has received them or the learner starts over. */
export const forgetSignUp = () => storage.removeItem(STORAGE_KEY)

// If the server refuses a known learner's plan, each start requests it again, and makes its language the active one. Stop
// that once the learner has chosen another language.
onLanguageChange(forgetSignUp)

/** Restores what `storeSignUp` has stored for this learner. Returns null if there is nothing. */
export async function restoreAnswers(learner: string) {
  try {
    const stored = await storage.getItem(STORAGE_KEY)
    const signUp = SignUpSchema.nullable().parse(JSON.parse(stored ?? 'null'))
    if (signUp?.learner !== learner) return null
    useUserOnboardingData.setState(signUp.selections)
    return signUp
  } catch (error) {
    captureWarning('[signUp] Failed to read the answers', error)
    return null
  }
}
