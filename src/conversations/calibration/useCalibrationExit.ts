import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type CalibrationExits, useConversationContext } from '@/stage/conversation/useConversationContext'

/**
 * Reports once how the learner leaves the proposal. If they close the screen with a swipe, the conversation
 * continues.
 */
export function useCalibrationExit(isOpen: boolean) {
  const router = useRouter()
  const { requestCalibrationExit } = useConversationContext()
  const [leaving, setLeaving] = useState(false)
  const taken = useRef(!isOpen)

  function take(exit: keyof CalibrationExits) {
    if (taken.current) return false
    taken.current = true
    requestCalibrationExit(exit)
    return true
  }
  function leave(exit: keyof CalibrationExits) {
    if (!take(exit)) return
    setLeaving(true)
    router.back()
  }

  const open = useEffectEvent(() => {
    if (!isOpen) router.back()
  })
  const goOn = useEffectEvent(() => void take('resume'))
  useEffect(() => {
    open()
    return () => goOn()
  }, [])
  return { leaving, leave }
}
