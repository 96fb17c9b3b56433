import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { connectOnboarding, createNewLanguageOnboarding, createNewOnboarding } from '@/core/api/conversations'
import { CONVO_TYPES } from '@/core/constants'
import {
  ONBOARDING_STAGE_EVENT,
  type OnboardingStage,
  OnboardingStageEventSchema,
  ROUTER_EVENTS,
  type RouterDone,
  RouterDoneSchema,
} from '@/core/records/router'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLatestRef } from '@/core/useLatestRef'
import { useDeferUntil } from '@/design/motion/useDeferUntil'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useDataMessageHandler } from '@/stage/conversation/useDataMessageHandler'
import { joinConversation } from '@/voice/joinConversation'
import { isConnected } from '@/voice/turns/conversationPhase'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import type { OnboardingFlowVariant } from './flowPhases'

export type OnboardingOutcome = Extract<RouterDone, { mode: 'onboarding' }>

type Options = {
  variant: OnboardingFlowVariant
  /** The conversation starts when this becomes true, and ends when it becomes false. */
  active: boolean
  onStage: (stage: OnboardingStage) => void
  /** Called when the tutor has enough answers and has finished speaking. */
  onDone: (outcome: OnboardingOutcome) => void
  /** Called if the conversation can't start, or ends too early. */
  onFailure: () => void
}

/** Runs the conversation in which the tutor gets to know the learner. Returns the stage that it has reached. */
export function useOnboardingTalk({ variant, active, onStage, onDone, onFailure }: Options) {
  const { conv } = useConversationContext()
  const { nativeLanguage } = useLocalization()
  const [stage, setStage] = useState<OnboardingStage | null>(null)

  async function connect() {
    conv.beginConversation()
    const targetLanguage = useUserOnboardingData.getState().selectedLanguage
    if (!targetLanguage) throw new Error('[onboarding] startOnboardingConnection without selectedLanguage')
    await joinConversation(conv, {
      mode: CONVO_TYPES.ONBOARDING,
      create: (client) =>
        variant === 'new_language'
          ? createNewLanguageOnboarding({ ...client, targetLanguage })
          : createNewOnboarding({ ...client, targetLanguage, nativeLanguage }),
      connect: connectOnboarding,
    })
  }

  const start = useEffectEvent(() => {
    let hasLeft = false
    connect().catch((error) => {
      captureError('[onboarding conversation] LiveKit start failed', error)
      if (!hasLeft) onFailure()
    })
    return () => {
      hasLeft = true
    }
  })
  const stop = useEffectEvent(conv.endAndLeaveRoom)
  useEffect(() => {
    if (!active) return
    const markLeft = start()
    return () => {
      markLeft()
      stop()
    }
  }, [active])

  // The tutor waits for this message. If the connection is lost before the tutor speaks, the message may be lost, too.
  const { sendData } = conv
  const hasTutorSpoken = useLiveTranscriptStore(({ messages }) => messages.length > 0)
  const isTutorWaiting = active && isConnected(conv.status) && !hasTutorSpoken
  useEffect(() => {
    if (isTutorWaiting) sendData('start_onboarding_conversation')
  }, [isTutorWaiting, sendData])

  const isTutorSilent =
    conv.status === 'LISTENING' || conv.status === 'RECONNECTING' || conv.status === 'CONNECT_FAILED'
  const runWhenTutorIsSilent = useDeferUntil(isTutorSilent)
  const latest = useLatestRef({ active, onDone })
  const outcome = useRef<OnboardingOutcome>(undefined)
  function finish(result: OnboardingOutcome) {
    outcome.current = result
    runWhenTutorIsSilent(() => {
      // If the tutor has left before, `conversation_ended` has already called `onDone`.
      if (latest.current.active) latest.current.onDone(result)
    })
  }
  useDataMessageHandler((type, data) => {
    if (type === 'conversation_ended') {
      // The tutor has left, perhaps before the end of its last sentence.
      if (active && outcome.current) onDone(outcome.current)
      else if (active) onFailure()
    } else if (type === ONBOARDING_STAGE_EVENT) {
      const event = OnboardingStageEventSchema.safeParse(data)
      if (!event.success) return
      setStage(event.data.stage)
      onStage(event.data.stage)
    } else if (type === ROUTER_EVENTS.DONE) {
      const payload = RouterDoneSchema.safeParse(data)
      if (!payload.success) captureError('[onboarding] invalid router_done payload', payload.error)
      else if (payload.data.mode === CONVO_TYPES.ONBOARDING) finish(payload.data)
    }
  })

  return stage
}
