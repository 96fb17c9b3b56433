/*
 * Shows the goals of the stored plan and lets the learner ask to change them. The state of the
 * plan store decides between goal cards, a failure that can be retried, and a skeleton. The button
 * only leaves a request in a shared store and goes back.
 */
import { useRouter } from 'expo-router'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Screen } from '@/design/layout/Screen'
import { Failure } from '@/design/loading/Failure'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { radius } from '@/design/tokens'
import { GoalsCarousel, useGoalCardSize } from '../goals/GoalsCarousel'
import { buildGoals } from '../goals/goals'
import { GoalsLayout } from './GoalsLayout'
import { useCalibrationStartRequest } from './useCalibrationStartRequest'

/** The learner's goals, as the tutor has noted them. */
export function MyGoalsScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const cardSize = useGoalCardSize()
  const { plan, status, loading, retryAction, retry } = usePlanStore()
  const hasFailed = status === PlanStatus.FAILED
  const hasGenerationFailed = hasFailed && retryAction !== null // null if only loading failed
  // A plan in the store counts whatever the status is, so the cards stay when a later load fails.
  const areGoalsKnown = plan !== null || status === PlanStatus.EMPTY || hasGenerationFailed
  useScreenViewedEvent('my_goals_viewed')

  /** Starts a conversation about the goals on the home. */
  function adjustGoals() {
    // Set before going back, so the request is already in the store when the previous screen shows
    // again.
    useCalibrationStartRequest.getState().request('adjust_goals')
    router.back()
  }
  // If loading failed without a plan, `Failure` appears. Once a retry sets `loading`, the skeleton
  // takes its place. An empty plan or a failed generation shows cards instead, built from
  // undefined insights if there is no plan.
  return (
    <Screen title={t('new.goals.title')} onBack={router.back}>
      <GoalsLayout
        action={
          <Button size="large" onPress={adjustGoals}>
            {t('new.goals.adjust')}
          </Button>
        }
      >
        {areGoalsKnown ? (
          <GoalsCarousel goals={buildGoals(plan?.insights, t)} />
        ) : hasFailed && !loading ? (
          <Failure onRetry={retry} />
        ) : (
          <SkeletonGroup>
            <SkeletonBar {...cardSize} borderRadius={radius.large} style={{ alignSelf: 'center' }} />
          </SkeletonGroup>
        )}
      </GoalsLayout>
    </Screen>
  )
}
