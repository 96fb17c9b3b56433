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

function buildDefaultGoals(t: Translate): GoalItem[] {
  return [
    {
      key: 'bff',
      title: t('new.goals.fallback.bff.title'),
      description: t('new.goals.fallback.bff.description'),
      icon: 'checklist',
    },
    {
      key: '5min',
      title: t('new.goals.fallback.daily.title'),
      description: t('new.goals.fallback.daily.description'),
      icon: 'checklist',
    },
    {
      key: 'travel',
      title: t('new.goals.fallback.travel.title'),
      description: t('new.goals.fallback.travel.description'),
      icon: 'checklist',
    },
  ]
}
