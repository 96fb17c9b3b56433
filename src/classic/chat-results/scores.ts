/*
 * Defines the categories, order and colours of the scores and collects the comments on them from
 * the results.
 */
import type { RoleplayResults } from '@/core/records/conversation'

/**
 * Leaves out `overall`, whose comments are put together from these categories in this order.
 */
const SCORE_CATEGORIES = ['fluency', 'grammar', 'vocabulary', 'engagement', 'relevancy'] as const

export const SCORE_ROWS = [
  ['overall', 'fluency'],
  ['grammar', 'vocabulary'],
  ['engagement', 'relevancy'],
] as const

/**
 * The first index picks a row and the second a category in it, so a category added to `SCORE_ROWS`
 * joins this type too.
 */
export type ScoreCategory = (typeof SCORE_ROWS)[number][number]

export const RESULTS_COLORS = {
  overall: '#1B1B1B',
  fluency: '#FF9FED',
  grammar: '#3C63FF',
  vocabulary: '#D748FF',
  engagement: '#FFAB2C',
  relevancy: '#FF6F6F',
} as const

/**
 * `score` and `category` are set only in the sections for `overall`, where `name` is the category
 * as well.
 */
export type ScoreSection = {
  name: ScoreCategory | 'feedback' | 'tips'
  text: string
  score?: number | null
  category?: ScoreCategory
}

type ScoredResults = Pick<RoleplayResults, 'score_details' | ScoreCategory>

/** Returns the tutor's comments on one score, or on all categories for `overall`. */
export function getScoreSections(category: ScoreCategory, results: ScoredResults): ScoreSection[] {
  if (category === 'overall') return generateOverallFeedback(results)
  const details = results.score_details?.[category]
  return (['feedback', 'tips'] as const).flatMap((name) => {
    const text = details?.[name]
    return text ? [{ name, text }] : []
  })
}

/**
 * Skips categories with missing or empty feedback. A null score does not matter: grammar with
 * feedback still gets a section, with `score: null`.
 */
function generateOverallFeedback(results: ScoredResults): ScoreSection[] {
  return SCORE_CATEGORIES.flatMap((category) => {
    const text = results.score_details?.[category]?.feedback
    return text ? [{ name: category, text, score: results[category], category }] : []
  })
}
