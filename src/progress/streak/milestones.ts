const STREAK_MILESTONES = [7, 30, 50, 100, 125, 225, 275, 300, 365]

/** Returns the next milestone above the streak, or null after the last one. */
export function getNextMilestone(streak: number) {
  const target = STREAK_MILESTONES.find((milestone) => milestone > streak)
  return target ? { target, remaining: target - streak } : null
}

/** Returns the next milestone with the progress towards it, from 0 (previous milestone) to 1. */
export function getMilestoneProgress(streak: number) {
  const next = getNextMilestone(streak)
  if (!next) return null
  const previous = STREAK_MILESTONES.findLast((milestone) => milestone <= streak) ?? 0
  return { ...next, progress: (streak - previous) / (next.target - previous) }
}
