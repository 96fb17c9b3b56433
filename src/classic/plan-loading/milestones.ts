import { Easing } from 'react-native-reanimated'

export const PLAN_LOADING_STEPS = [
  'onboarding.loading.analyzing',
  'onboarding.loading.designing',
  'onboarding.loading.preparing',
] as const

/**
 * Stages of the estimated progress, each up to `to` per cent. `doneLines` is the number of lines that are done after
 * it. The last line and the last 5 per cent wait for the plan.
 */
export const PLAN_LOADING_MILESTONES = [
  { to: 10, duration: 2000, easing: Easing.linear },
  { to: 25, duration: 1600, easing: Easing.linear, doneLines: 1 },
  { to: 35, duration: 300, easing: Easing.linear },
  { to: 50, duration: 2500, easing: Easing.bezier(0.33, 0.67, 0.67, 0.33), doneLines: 2 },
  { to: 80, duration: 1800, easing: Easing.linear },
  { to: 95, duration: 2800, easing: Easing.out(Easing.ease) },
]

/** Returns the animation from `progress` to 100 per cent, which runs once the plan is ready. */
export function finishRamp(progress: number) {
  return { duration: Math.max(500, Math.min(1200, (100 - progress) * 12)), easing: Easing.linear }
}

export type LoadingBulletStatus = 'done' | 'active' | 'hidden'

export function statusOfLine(index: number, doneCount: number): LoadingBulletStatus {
  if (index < doneCount) return 'done'
  return index === doneCount ? 'active' : 'hidden'
}
