import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { useCalibrationProposal } from '@/conversations/calibration/useCalibrationProposal'
import { useCalibrationStartRequest } from '@/conversations/calibration/useCalibrationStartRequest'
import { connectCalibration, createCalibration } from '@/core/api/conversations'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { showListeningPose, showSpeakingPose } from '@/voice/tutor/useBrimoCoreStore'
import type { StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { LOBBY_EXIT_MS, type LobbyBubble, type LobbyTalk, useLobby } from '../../stage/useLobby'
import { useStageConversation } from '../../stage/useStageConversation'

/** Time for the pager to return to the stage. */
const START_DELAY_MS = 320

const BUBBLES: LobbyBubble[] = [
  { id: 'adjust-goals', label: 'new.plan.bubbles.adjustGoals' },
  { id: 'something-specific', label: 'new.plan.bubbles.somethingSpecific' },
  { id: 'change-level', label: 'new.plan.bubbles.changeLevel', offset: 16 },
  { id: 'change-journey', label: 'new.plan.bubbles.changeJourney', offset: 24, tail: 'bottom-right' },
]

interface CalibrationTalk extends LobbyTalk {
  /** What the learner wants to change, if they chose it before the conversation. The tutor then speaks first. */
  intent?: string
}

/** A conversation about the learner's goals or level, after which a new plan is generated. */
export function useCalibrationFlow(stage: HomeStage, onShowStage: () => void) {
  const { conv } = stage
  const router = useRouter()
  const { registerCalibrationExit } = useConversationContext()
  const [tutorSpeaksFirst, setTutorSpeaksFirst] = useState(false)

  const { active, isEnding, getRunningTalk, report, begin, close, endInPlace } = useStageConversation<
    CalibrationTalk,
    'calibration'
  >(stage, {
    kind: 'calibration',
    create: (client, { intent }) => createCalibration({ ...client, intent }),
    exitMs: LOBBY_EXIT_MS,
    connect: connectCalibration,
    getAnalyticsProperties: ({ id, intent }) => ({ calibration_id: id ?? null, intent: intent ?? null }),
    onProposed(proposal) {
      useCalibrationProposal.getState().setProposal(proposal)
      router.navigate('/new/calibration-confirm')
    },
    onClose(_, outcome) {
      if (outcome === 'failed') report('connect_failed')
      else report('ended', { outcome })
    },
  })

  function start(intent: string | undefined) {
    begin({ intent }, () => {
      setTutorSpeaksFirst(intent !== undefined)
      if (intent === undefined) showListeningPose()
      else showSpeakingPose()
      stage.enter()
    })
  }

  const { requested, intent, clear: clearRequest } = useCalibrationStartRequest()
  const isRequested = useIsFocused() && requested
  const onRequest = useEffectEvent(() => {
    // During a conversation there is nothing to show: the stage is already visible.
    if (conv.status === 'IDLE') onShowStage()
    else clearRequest()
  })
  useEffect(() => {
    if (!isRequested) return
    onRequest()
    return clearRequest // the learner has opened another screen
  }, [isRequested, clearRequest])

  // The request can come while the previous conversation is still closing.
  const canStart = isRequested && stage.phase === 'home'
  const startRequested = useEffectEvent(() => {
    clearRequest()
    if (requireVoiceSupport()) start(intent ?? undefined)
  })
  useEffect(() => {
    if (!canStart) return
    const timer = setTimeout(() => startRequested(), START_DELAY_MS)
    return () => {
      clearTimeout(timer)
      clearRequest()
    }
  }, [canStart, clearRequest])

  const apply = useEffectEvent(() => {
    if (!getRunningTalk()) return
    report('ended', { outcome: 'applied' })
    // Leave the stage as it is: `useOnboardingHandoffFlow` continues from there until the new plan is ready.
    endInPlace()
  })
  const resume = useEffectEvent(() => {
    conv.declineProposal()
    conv.unpark({ tutorAnswers: true })
  })
  const teardown = useEffectEvent(close)
  useEffect(() => {
    if (!active) return
    return registerCalibrationExit({ apply: () => apply(), resume: () => resume(), teardown: () => teardown() })
  }, [active, registerCalibrationExit])

  const lobby = useLobby({
    stage,
    active: active && !isEnding && !tutorSpeaksFirst,
    getRunningTalk,
    report,
    heading: 'new.plan.title',
    bubbles: BUBBLES,
  })
  return {
    active,
    close,
    view: { ...(!tutorSpeaksFirst && lobby.view), isInNativeLanguage: true },
    footer: tutorSpeaksFirst ? 'turns' : lobby.footer,
  } satisfies StageFlow
}
