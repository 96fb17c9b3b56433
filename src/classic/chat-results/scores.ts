import { z } from 'zod'
import type { RoleplayResults } from '@/core/records/conversation'

export const SCORE_CATEGORIES = ['fluency', 'grammar', 'vocabulary', 'engagement', 'relevancy'] as const

export const SCORE_ROWS = [
  ['overall', 'fluency'],
  ['grammar', 'vocabulary'],
  ['engagement', 'relevancy'],
] as const

export type ScoreCategory = (typeof SCORE_ROWS)[number][number]

export const RESULTS_COLORS = {
  overall: '#1B1B1B',
  fluency: '#FF9FED',
  grammar: '#3C63FF',
  vocabulary: '#D748FF',
  engagement: '#FFAB2C',
  relevancy: '#FF6F6F',
} as const

/** One entry for each category that was commented on; nothing if none could be. */
export function generateOverallFeedback(results: Pick<RoleplayResults, 'score_details' | ScoreCategory>) {
  const { score_details } = results
  if (!score_details) return undefined
  return Object.fromEntries(
    SCORE_CATEGORIES.flatMap((category) => {
      const detail = score_details[category]
      return detail ? [[category, { feedback: detail.feedback, score: results[category] }]] : []
    }),
  )
}

const Advice = z.object({ feedback: z.string().optional(), tips: z.string().optional() })
const Overview = z.partialRecord(
  z.enum(SCORE_CATEGORIES),
  z.object({ feedback: z.string(), score: z.number().nullable() }),
)

export type ScoreSection = {
  name: ScoreCategory | 'feedback' | 'tips'
  text: string
  score?: number | null
  category?: ScoreCategory
}

/** What a score's page says, from its address. An address that can't be read has no sections. */
export function readSections(type: string, details: string): ScoreSection[] {
  const parsed = parseJson(details)
  if (type === 'overview') {
    const overview = Overview.safeParse(parsed).data ?? {}
    return SCORE_CATEGORIES.flatMap((category) => {
      const section = overview[category]
      return section ? [{ name: category, text: section.feedback, score: section.score, category }] : []
    })
  }
  const advice = Advice.safeParse(parsed).data ?? {}
  return (['feedback', 'tips'] as const).flatMap((name) => {
    const text = advice[name]
    return text ? [{ name, text }] : []
  })
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
