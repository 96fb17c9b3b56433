/** The answers to choose from. `value` is stored, `emoji` and `label` are shown. */
export const GOALS = [
  { value: 'travel', emoji: '✈️', label: 'onboarding.step3.reasons.travel' },
  { value: 'interest', emoji: '🌟', label: 'onboarding.step3.reasons.interest' },
  { value: 'mental', emoji: '🧠', label: 'onboarding.step3.reasons.mental' },
  { value: 'connect', emoji: '🧑', label: 'onboarding.step3.reasons.connect' },
  { value: 'job', emoji: '💼', label: 'onboarding.step3.reasons.job' },
  { value: 'other', emoji: '🎯', label: 'onboarding.otherFactor' },
] as const

/**
 * These have no `label`, because the selector builds two translation keys from the value: "casual"
 * gives `onboarding.step5.goals.casual` and `onboarding.step5.goalNames.casual`. A new value needs
 * both texts.
 */
export const DAILY_GOALS = ['casual', 'regular', 'serious', 'dedicated'] as const

/**
 * "other" is also in `GOALS`. That causes no clash, since the two answers are kept in separate
 * fields.
 */
export const TARGET_AREAS = [
  { value: 'confidence', emoji: '🗣️', label: 'onboarding.step6.targets.confidence' },
  { value: 'vocab', emoji: '🧑‍🎓', label: 'onboarding.step6.targets.vocab' },
  { value: 'listening', emoji: '👂', label: 'onboarding.step6.targets.listening' },
  { value: 'pronunciation', emoji: '👄', label: 'onboarding.step6.targets.pronunciation' },
  { value: 'other', emoji: '🎯', label: 'onboarding.otherFactor' },
] as const
