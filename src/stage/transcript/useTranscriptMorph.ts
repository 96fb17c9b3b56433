import { useEffect, useEffectEvent } from 'react'
import { cancelAnimation, makeMutable, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { create } from 'zustand'
import type { AnalyticsProperties } from '@/platform/services/analytics'

export type TranscriptPhase = 'idle' | 'opening' | 'open' | 'closing'

type TranscriptMorphStore = {
  phase: TranscriptPhase
  setPhase: (phase: TranscriptPhase) => void
}

export const useTranscriptMorphStore = create<TranscriptMorphStore>((set) => ({
  phase: 'idle',
  setPhase: (phase) => set({ phase }),
}))

const SPRING = { mass: 0.9, damping: 20, stiffness: 140 }

/** How far the transcript is open, from 0 to 1. Everything that moves with the transcript uses this value. */
const progress = makeMutable(0)

export function openTranscript() {
  const { phase } = useTranscriptMorphStore.getState()
  if (phase === 'idle' || phase === 'closing') move('opening', 1)
}

export function closeTranscript() {
  const { phase } = useTranscriptMorphStore.getState()
  if (phase === 'open' || phase === 'opening') move('closing', 0)
}

/** Closes the transcript without an animation. */
export function closeTranscriptImmediate() {
  cancelAnimation(progress)
  progress.set(0)
  useTranscriptMorphStore.getState().setPhase('idle')
}

function move(phase: 'opening' | 'closing', target: 0 | 1) {
  useTranscriptMorphStore.getState().setPhase(phase)
  progress.set(
    withSpring(target, SPRING, (finished) => {
      if (finished) scheduleOnRN(finishMove, phase)
    }),
  )
}

/** Called when a spring has ended. By then, the transcript may already be moving the other way. */
function finishMove(finishedPhase: 'opening' | 'closing') {
  const { phase, setPhase } = useTranscriptMorphStore.getState()
  if (phase === finishedPhase) setPhase(finishedPhase === 'opening' ? 'open' : 'idle')
}

/** The state of the app's only transcript, and functions to open and close it. `open` is also true while it opens. */
export function useTranscriptMorph() {
  const phase = useTranscriptMorphStore((state) => state.phase)
  return {
    phase,
    progress,
    open: phase === 'opening' || phase === 'open',
    closeTranscript,
    closeImmediate: closeTranscriptImmediate,
  }
}

/**
 * Reports when the transcript opens, and when it has closed again. A change of direction on the way is not reported.
 */
export function useTranscriptLifecycleAnalytics(report: (event: string, properties: AnalyticsProperties) => void) {
  const reportLatest = useEffectEvent(report)
  useEffect(() => {
    let opened = false
    return useTranscriptMorphStore.subscribe(({ phase }) => {
      if (phase === 'opening' && !opened) {
        opened = true
        reportLatest('transcript_opened', {})
      } else if (phase === 'idle' && opened) {
        opened = false
        reportLatest('transcript_closed', {})
      }
    })
  }, [])
}
