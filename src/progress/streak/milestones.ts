const STREAK_MILESTONES = [7, 30, 50, 100, 125, 225, 275, 300, 365]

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
