import { useEffect, useEffectEvent } from 'react'
import { cancelAnimation, makeMutable, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { create } from 'zustand'
import type { AnalyticsProperties } from '@/platform/analytics'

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

/** 0 closed, 1 open: one value for the whole app, read by everything that moves with the transcript. */
const progress = makeMutable(0)

export function openTranscript() {
  const { phase } = useTranscriptMorphStore.getState()
  if (phase === 'idle' || phase === 'closing') move('opening', 1)
}

export function closeTranscript() {
  const { phase } = useTranscriptMorphStore.getState()
  if (phase === 'open' || phase === 'opening') move('closing', 0)
}

export function closeTranscriptImmediate() {
  cancelAnimation(progress)
  progress.set(0)
  useTranscriptMorphStore.getState().setPhase('idle')
}

function move(phase: 'opening' | 'closing', target: 0 | 1) {
  useTranscriptMorphStore.getState().setPhase(phase)
  progress.set(
    withSpring(target, SPRING, (finished) => {
      if (finished) scheduleOnRN(settle, phase)
    }),
  )
}

/** The end of a spring arrives late: by then the transcript may be on its way back. */
function settle(moved: 'opening' | 'closing') {
  const { phase, setPhase } = useTranscriptMorphStore.getState()
  if (phase === moved) setPhase(moved === 'opening' ? 'open' : 'idle')
}

/** The one transcript sheet of the app. */
export function useTranscriptMorph() {
  const phase = useTranscriptMorphStore((state) => state.phase)
  return {
    phase,
    progress,
    open: phase === 'opening' || phase === 'open',
    mounted: phase !== 'idle',
    openTranscript,
    closeTranscript,
    closeImmediate: closeTranscriptImmediate,
  }
}

/** Reports each visit of the transcript once, however often it is turned round on the way. */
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
