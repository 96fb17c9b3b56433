import { useEffect, useState } from 'react'
import { useTimers } from '@/design/useTimers'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { useTranscriptMorph } from '@/stage/transcript/useTranscriptMorph'
import { speak, useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { OnboardingFlowPhase, OnboardingFlowVariant } from './flowPhases'

/** The pills take the character's shape meanwhile. */
export const RECAP_PREP_MS = 250

/** Where the learner stands in the onboarding, and how it moves on. */
export function useOnboardingFlow(initialPhase: OnboardingFlowPhase, variant: OnboardingFlowVariant) {
  const [phase, setPhase] = useState(initialPhase)
  /** What the phase shows is on its way out. */
  const [leaving, setLeaving] = useState(false)
  const timers = useTimers()
  const { closeImmediate } = useTranscriptMorph()

  /** Lets what is shown go first. A newer wish replaces one that is still waiting. */
  function after(exitMs: number, action: () => void) {
    setLeaving(true)
    timers.clear()
    timers.after(exitMs, action)
  }

  function goTo(next: OnboardingFlowPhase, exitMs: number) {
    after(exitMs, () => {
      setPhase(next)
      setLeaving(false)
    })
  }

  /** From the talk to the summary. */
  function beginRecap() {
    timers.clear()
    const isCharacter = useBrimoCoreStore.getState().listening
    if (isCharacter) return setPhase('recap')
    setPhase('recap-prep')
    timers.after(RECAP_PREP_MS, () => setPhase('recap'))
  }
  // The talk has put the character to rest as it ended, in another shape than the one that the pills take.
  useEffect(() => {
    if (phase === 'recap-prep') speak()
  }, [phase])

  /** Takes the step only from where it belongs: reports may come late. */
  function advance(from: OnboardingFlowPhase, to: OnboardingFlowPhase) {
    setPhase((current) => (current === from ? to : current))
  }

  useEffect(closeImmediate, [])

  // The cover of the hand-over draws itself ahead of time, so that it can show in the next frame.
  const isLastStep = phase === (variant === 'new_onboarding' ? 'account' : 'plan')
  useEffect(() => {
    if (isLastStep) useOnboardingHomeHandoffStore.getState().prewarm()
  }, [isLastStep])
  useEffect(
    () => () => {
      const handoff = useOnboardingHomeHandoffStore.getState()
      if (handoff.phase === 'prewarm') handoff.reset()
    },
    [],
  )

  return { phase, leaving, after, goTo, beginRecap, advance }
}
