import { useEffect, useEffectEvent, useRef } from 'react'
import { refetchPlan } from '@/core/stores/refetchPlan'
import { usePlanStore } from '@/core/stores/usePlanStore'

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

  const readPlan = useEffectEvent(async (isOver: () => boolean) => {
    const objectiveId = getObjectiveId()
    if (objectiveId === undefined) return
    const isReached = await refetchPlan({ until: () => isOver() || isCompleted(objectiveId) })
    if (isReached && !isOver()) reportReached(objectiveId)
  })
  const reportReached = useEffectEvent((objectiveId: number) => {
    const hasMessageArrived = getObjectiveId() !== objectiveId
    if (!hasMessageArrived) onReached(objectiveId)
  })

  useEffect(() => {
    if (isRoomLost) wasRoomLost.current = true
    if (isRoomLost || !wasRoomLost.current) return
    wasRoomLost.current = false
    let isOver = false
    void readPlan(() => isOver)
    return () => {
      isOver = true
    }
  }, [isRoomLost])
}

/** The active objective can also change without being completed, if another device has requested a new plan. */
function isCompleted(objectiveId: number) {
  const { plan } = usePlanStore.getState()
  if (!plan) return false
  const completed = [
    ...plan.completed_chapters.flatMap(({ objectives }) => objectives),
    ...plan.active_chapter.objectives.filter(({ status }) => status === 'completed'),
  ]
  return completed.some(({ id }) => id === objectiveId)
}
