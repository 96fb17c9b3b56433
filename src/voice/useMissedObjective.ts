import { useEffect, useEffectEvent, useRef } from 'react'
import { searchUntil } from '@/core/api/client'
import { getPlan } from '@/core/api/plan'
import { PlanStatus } from '@/core/records/plan'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'

/** The server needs some time to update the plan. */
const SEARCH_MS = 10_000

type MissedObjectiveOptions = {
  isRoomLost: boolean
  /** Returns the objective of the conversation, or undefined if it is unknown or already reached. */
  getObjectiveId: () => number | undefined
  onReached: (objectiveId: number) => void
}

/**
 * After a lost connection, calls `onReached` if the objective is completed in the plan. The tutor's message about it may
 * have been lost.
 */
export function useMissedObjective({ isRoomLost, getObjectiveId, onReached }: MissedObjectiveOptions) {
  const wasRoomLost = useRef(false)
  const getCurrentId = useEffectEvent(getObjectiveId)
  const report = useEffectEvent(onReached)
  useEffect(() => {
    if (isRoomLost) wasRoomLost.current = true
    const objectiveId = getCurrentId()
    if (isRoomLost || !wasRoomLost.current || objectiveId === undefined) return
    let isOver = false
    const find = async () => isOver || (await isCompleted(objectiveId)) || undefined
    void searchUntil(Date.now() + SEARCH_MS, find).then((isReached) => {
      if (isOver || !isReached) return
      const hasMessageArrived = getCurrentId() !== objectiveId
      if (!hasMessageArrived) report(objectiveId)
    })
    return () => {
      isOver = true
    }
  }, [isRoomLost])
}

/** Does not use `usePlanStore`, because a new plan there would change the screens during the conversation. */
async function isCompleted(objectiveId: number) {
  const language = getUserActiveLanguage()?.language
  const plan = language && (await getPlan(language).catch(() => undefined))
  if (!plan || plan.status !== PlanStatus.READY) return false
  const completed = [
    ...plan.completed_chapters.flatMap(({ objectives }) => objectives),
    ...plan.active_chapter.objectives.filter(({ status }) => status === 'completed'),
  ]
  return completed.some(({ id }) => id === objectiveId)
}
