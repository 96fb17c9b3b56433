import { type OnboardingInsight, type OnboardingPlan, PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'

/** Lets the home show a new learner's first plan before it has read it from the server. */
export function seedHomePlan({ chapter_directive, draft_chapters }: OnboardingPlan, insights: OnboardingInsight[]) {
  if (usePlanStore.getState().plan) return // it was quicker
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
