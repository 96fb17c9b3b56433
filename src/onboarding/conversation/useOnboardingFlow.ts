import { useEffect, useState } from 'react'
import { useTimers } from '@/design/motion/useTimers'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { useTranscriptMorph } from '@/stage/transcript/useTranscriptMorph'
import { showSpeakingPose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import type { OnboardingFlowPhase, OnboardingFlowVariant } from './flowPhases'

/** Time in which the pills take the shape of the character. */
export const RECAP_PREP_MS = 250

export function useOnboardingFlow(initialPhase: OnboardingFlowPhase, variant: OnboardingFlowVariant) {
  const [phase, setPhase] = useState(initialPhase)
  /** True while the content of the current phase fades out. */
  const [isFadingOut, setFadingOut] = useState(false)
  const timers = useTimers()
  const { closeImmediate: closeTranscript } = useTranscriptMorph()

  /** Runs `action` when the current content has faded out. Replaces an action that is still waiting. */
  function runAfterExit(exitMs: number, action: () => void) {
    setFadingOut(true)
    timers.clear()
    timers.after(exitMs, action)
  }

  function goTo(next: OnboardingFlowPhase, exitMs: number) {
    runAfterExit(exitMs, () => {
      setPhase(next)
      setFadingOut(false)
    })
  }

  /** Starts the summary after the conversation. */
  function beginRecap() {
    timers.clear()
    // A listening tutor is already shown as the character, so there are no pills that must change their shape.
    const isCharacter = useBrimoCoreStore.getState().listening
    if (isCharacter) return setPhase('recap')
    setPhase('recap-prep')
    timers.after(RECAP_PREP_MS, () => setPhase('recap'))
  }
  // After the conversation, the tutor is in its resting pose. The pills now take the shape of the speaking pose, so
  // change to that.
  useEffect(() => {
    if (phase === 'recap-prep') showSpeakingPose()
  }, [phase])

  /** Changes the phase only if it is still `from`, because callbacks can be late. */
  function advance(from: OnboardingFlowPhase, to: OnboardingFlowPhase) {
    setPhase((current) => (current === from ? to : current))
  }

  useEffect(closeTranscript, [])

  // Render the handoff overlay in advance, but invisibly, so that it can appear within one frame.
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

  return { phase, isFadingOut, runAfterExit, goTo, beginRecap, advance }
}
