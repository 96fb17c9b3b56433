import type { OnboardingInsight } from '@/core/records/plan'
import type { Translate } from '@/core/texts/useLocalization'
import type { CustomIconName } from '@/design/customIcons'

/** One card of the goals carousel. */
export type GoalItem = {
  /** Unique in its list. */
  key: string
  title: string
  description: string
  icon: CustomIconName
}

/** What the tutor learnt about the learner; without anything, some goals that suit everybody. */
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
