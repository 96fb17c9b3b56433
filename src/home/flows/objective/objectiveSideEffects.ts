import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { captureError } from '@/core/report'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { wait } from '@/core/waiting'
import { analytics } from '@/platform/analytics'
import type { TalkMeasure } from '@/voice/measureTalk'
import type { ObjectiveTalk } from './objectiveTalk'

const MAX_WAIT_FOR_TUTOR_MS = 5000
/** Pause before each request for the plan. The server needs some time to update it. */
const PLAN_REFETCH_WAITS_MS = [0, 800, 1800, 3500, 6000]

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

  const language = getUserActiveLanguage()?.language
  if (!language) return
  talk.newStreak = await countSession(measure)
  await tutorLeft
  await refetchPlan(language, { until: (active) => objectiveId === undefined || active?.id !== objectiveId })
}

export const countSession = (measure: TalkMeasure) => countPractice(sessionPractice(measure))

export const sessionPractice = ({ duration, spokenTurns }: TalkMeasure): PracticeToCount => ({
  type: 'session',
  duration,
  practiceData: { spokenTurns },
})

/**
 * Reloads the plan until it contains a conversation that the learner has left, then refreshes the home and the
 * results.
 */
export async function refreshAfterLeftObjective(objectiveId: number | undefined) {
  const language = getUserActiveLanguage()?.language
  if (!language || objectiveId === undefined) return
  const isRecorded = (active: ActiveObjective) => active?.id !== objectiveId || Boolean(active.conversations?.length)
  const isUpToDate = await refetchPlan(language, { until: isRecorded })
  if (isUpToDate) void invalidateAfterConversationEnd({ objectiveId })
}

/** Reloads the plan. Returns true if it has moved on from this objective. */
export async function isObjectiveCompleted(objectiveId: number | undefined) {
  const language = getUserActiveLanguage()?.language
  if (!language || objectiveId === undefined) return false
  const { fetchPlan, getActiveObjective } = usePlanStore.getState()
  await fetchPlan(language)
  const active = getActiveObjective()
  return active !== undefined && active.id !== objectiveId
}

type ActiveObjective = ReturnType<ReturnType<typeof usePlanStore.getState>['getActiveObjective']>

/** Reloads the plan until `until` returns true for its active objective. Returns false if it never does. */
async function refetchPlan(language: string, { until }: { until: (active: ActiveObjective) => boolean }) {
  const { fetchPlan, getActiveObjective } = usePlanStore.getState()
  for (const ms of PLAN_REFETCH_WAITS_MS) {
    if (ms > 0) await wait(ms)
    await fetchPlan(language)
    if (until(getActiveObjective())) return true
  }
  return false
}
