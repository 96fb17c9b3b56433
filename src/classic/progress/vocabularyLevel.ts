/** Number of words for each level: at least `min`, and less than `max`. */
export const VOCAB_CEFR_LEVELS = [
  { level: 'A1', min: 0, max: 500 },
  { level: 'A2', min: 500, max: 1000 },
  { level: 'B1', min: 1000, max: 1500 },
  { level: 'B2', min: 1500, max: 4000 },
  { level: 'C1', min: 4000, max: 10000 },
  { level: 'C2', min: 10000, max: Infinity },
] as const

/** Returns the level of a learner who has used this many different words. */
export function getEstimatedVocabularyLevel(count: number) {
  return VOCAB_CEFR_LEVELS.find(({ min, max }) => count >= min && count < max)?.level ?? 'A1'
}
