import { type OnboardingInsight, type OnboardingPlan, PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'

/** Shows a new learner's first plan on the home before it has loaded from the server. */
export function seedHomePlan({ chapter_directive, draft_chapters }: OnboardingPlan, insights: OnboardingInsight[]) {
  if (usePlanStore.getState().plan) return // the plan from the server has already loaded
  usePlanStore.setState({
    plan: {
      historical_chapters: [],
      completed_chapters: [],
      active_chapter: {
        id: 0,
        title: chapter_directive.title,
        objectives: chapter_directive.objectives.map(({ title, emoji }, index) => ({
          id: index,
          title,
          emoji,
          status: index === 0 ? 'active' : 'inactive',
        })),
        draft_chapters,
      },
      insights,
    },
    status: PlanStatus.READY,
    loading: false,
  })
}
