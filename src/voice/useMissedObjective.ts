import { useEffect, useEffectEvent, useRef } from 'react'
import { refetchPlan } from '@/core/stores/refetchPlan'

type MissedObjectiveOptions = {
  isRoomLost: boolean
  /** Returns the objective of the conversation, or undefined if it is unknown or already reached. */
  getObjectiveId: () => number | undefined
  onReached: (objectiveId: number) => void
}

/**
 * After a lost connection, calls `onReached` if the plan has moved on from the objective. The tutor's message about it
 * may have been lost.
 */
export function useMissedObjective({ isRoomLost, getObjectiveId, onReached }: MissedObjectiveOptions) {
  const wasRoomLost = useRef(false)

  const readPlan = useEffectEvent(async (isOver: () => boolean) => {
    const objectiveId = getObjectiveId()
    if (objectiveId === undefined) return
    const isReached = await refetchPlan({
      until: (active) => isOver() || (active !== undefined && active.id !== objectiveId),
    })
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
