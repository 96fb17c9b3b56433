import type { OnboardingInsight } from '@/core/records/plan'
import type { Translate } from '@/core/texts/useLocalization'
import type { CustomIconName } from '@/design/icons/customIcons'

/** The content of one card in `GoalsCarousel`. */
export type GoalItem = {
  key: string
  title: string
  description: string
  icon: CustomIconName
}

/** Returns the goals that the tutor has noted, or general ones if there are none. */
export function buildGoals(insights: OnboardingInsight[] | null | undefined, t: Translate): GoalItem[] {
  return insights?.length ? toGoals(insights) : buildDefaultGoals(t)
}

export function toGoals(insights: OnboardingInsight[]): GoalItem[] {
  return insights.map((insight, index) => ({ key: `insight-${index}`, ...insight, icon: 'checklist' }))
}

const DEFAULT_GOALS = { bff: 'bff', '5min': 'daily', travel: 'travel' } as const

const buildDefaultGoals = (t: Translate) =>
  Object.entries(DEFAULT_GOALS).map(([key, name]): GoalItem => {
    const text = `new.goals.fallback.${name}` as const
    return { key, title: t(`${text}.title`), description: t(`${text}.description`), icon: 'checklist' }
  })
