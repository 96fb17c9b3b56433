import { STREAK_MILESTONES } from '@/core/constants'

/** The first milestone above the streak; null past the last one. */
export function getNextMilestone(streak: number) {
  const target = STREAK_MILESTONES.find((milestone) => milestone > streak)
  return target ? { target, remaining: target - streak } : null
}

/** Also tells how far the streak is on its way from the milestone before. */
export function getMilestoneProgress(streak: number) {
  const next = getNextMilestone(streak)
  if (!next) return null
  const previous = STREAK_MILESTONES.findLast((milestone) => milestone <= streak) ?? 0
  return { ...next, progress: (streak - previous) / (next.target - previous) }
}
