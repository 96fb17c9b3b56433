/*
 * Tells the conversation at most once how the proposal screen was left. `leave` reports its exit
 * and goes back. The cleanup on unmount then tries 'resume', which the `hasExited` ref drops if an
 * exit has already been reported.
 */
import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type CalibrationExits, useConversationContext } from '@/stage/conversation/useConversationContext'

/**
 * Reports once how the learner leaves the proposal. If they close the screen with a swipe, the conversation
 * continues.
 */
export function useCalibrationExit(hasProposal: boolean) {
  const router = useRouter()
  const { requestCalibrationExit } = useConversationContext()
  const [leaving, setLeaving] = useState(false)
  // Starts as true without a proposal, so closing the empty screen reports nothing.
  const hasExited = useRef(!hasProposal)

  function reportExit(exit: keyof CalibrationExits) {
    if (hasExited.current) return false
    hasExited.current = true
    requestCalibrationExit(exit)
    return true
  }
  function leave(exit: keyof CalibrationExits) {
    if (!reportExit(exit)) return
    setLeaving(true)
    router.back()
  }

  const closeIfNoProposal = useEffectEvent(() => {
    if (!hasProposal) router.back()
  })
  const resumeConversation = useEffectEvent(() => void reportExit('resume'))
  useEffect(() => {
    closeIfNoProposal()
    return () => resumeConversation()
  }, [])
  return { leaving, leave }
}
