import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import type { Objective } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { countPractice } from '@/core/stores/countPractice'
import { refetchPlan } from '@/core/stores/refetchPlan'
import { wait } from '@/core/waiting'
import { analytics } from '@/platform/services/analytics'
import type { TalkMeasure } from '@/voice/measureTalk'
import type { ObjectiveTalk } from './objectiveTalk'

const MAX_WAIT_FOR_TUTOR_MS = 5000

/**
 * Updates the streak, the results and the plan after an objective was reached. Resolves when the plan has the next
 * one.
 */
export async function settleObjective(talk: ObjectiveTalk, measure: TalkMeasure) {
  const { objectiveId, id } = talk
  const tutorLeft = Promise.race([talk.tutorLeft, wait(MAX_WAIT_FOR_TUTOR_MS)])
  const cacheCleared = tutorLeft.then(() => invalidateAfterConversationEnd({ objectiveId }))
  if (objectiveId !== undefined) {
    analytics.capture('objective_completed', { objective_id: objectiveId, conversation_id: id ?? null })
    cacheCleared
      .then(() => import('@/conversations/results/objectiveResults'))
      .then(({ preloadObjectiveResults }) => preloadObjectiveResults(objectiveId))
      .catch((error) => captureError('[new objective] preloadObjectiveResults failed', error))
  }

  talk.newStreak = await countSession(measure)
  await tutorLeft
  await refetchPlan({ until: (active) => objectiveId === undefined || active?.id !== objectiveId })
}

export const countSession = ({ duration, spokenTurns }: TalkMeasure) =>
  countPractice({ type: 'session', duration, practiceData: { spokenTurns } })

/**
 * Reloads the plan until it contains a conversation that the learner has left, then refreshes the home and the
 * results.
 */
export async function refreshAfterLeftObjective(objectiveId: number | undefined) {
  if (objectiveId === undefined) return
  const isRecorded = (active: Objective | undefined) =>
    active?.id !== objectiveId || Boolean(active.conversations?.length)
  const isUpToDate = await refetchPlan({ until: isRecorded })
  if (isUpToDate) void invalidateAfterConversationEnd({ objectiveId })
}
