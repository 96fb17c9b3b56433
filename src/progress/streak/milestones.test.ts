/*
 * Checks the milestone calculation at its edges: no streak, exactly on a milestone, one day past
 * it, and around the last one.
 */
import { getMilestoneProgress } from './milestones'

// For 364, the previous milestone is 300, which gives (364 - 300) / (365 - 300) = 64/65.
it.each([
  [0, { target: 7, remaining: 7, progress: 0 }],
  [7, { target: 30, remaining: 23, progress: 0 }],
  [8, { target: 30, remaining: 22, progress: 1 / 23 }],
  [364, { target: 365, remaining: 1, progress: 64 / 65 }],
  [365, null],
])('returns the next milestone and the progress towards it for a streak of %i', (streak, expected) => {
  expect(getMilestoneProgress(streak)).toEqual(expected)
})
