/*
 * Turns the state of the stage into the handles that the footer shows. The conversation's status
 * becomes a label, the label has to settle, and a switch then maps it to handles. An interruption
 * skips the settling. The gesture that opens the transcript first goes through push-to-talk, and
 * the handles for a turn carry the gesture that comes back.
 */
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/useDelayedValue'
import { useTapOrSwipe } from '@/design/useTapOrSwipe'
import {
  buildConnectionHandle,
  buildTranscriptHandle,
  buildTurnHandles,
  type TurnHandle,
} from '@/stage/conversation/turnHandles'
import { usePushToTalkSurface } from '@/stage/conversation/usePushToTalkSurface'
import { useTranscriptMorph } from '@/stage/transcript/useTranscriptMorph'
import { type FooterLabel, footerLabel } from './footerLabel'
import type { HomeStage } from './useHomeStage'
import type { StageLayout } from './useStageLayout'

/** Phases that pass more quickly than this don't change the footer. */
const SETTLE_MS = 80

type Options = {
  stage: HomeStage
  layout: StageLayout
  /**
   * A value other than 'none' blocks push-to-talk. The choice of handles does not depend on it.
   */
  completePhase: string
  onGoToPlan: () => void
  /** A returning learner's home is still rising into place. */
  suppressTranscriptHandle: boolean
}

/** What the footer of the stage says and offers: the way to the plan, or what the conversation needs. */
export function useFooterLabelState({ stage, layout, completePhase, ...options }: Options) {
  const { conv, conversationActive } = stage
  const { t } = useLocalization()
  const transcript = useTranscriptMorph()
  const label = footerLabel(conversationActive, conv)
  const settledLabel = useDelayedValue(label, SETTLE_MS)
  const { turnOpenGesture } = usePushToTalkSurface({
    enabled: conv.pushToTalkEnabled,
    listening: conv.status === 'LISTENING',
    blocked: transcript.open || completePhase !== 'none',
    openGesture: useTapOrSwipe('up', transcript.openTranscript),
    onStart: conv.handlePushToTalkStart,
    onEnd: conv.handlePushToTalkEnd,
  })
  const turn = { t, openGesture: turnOpenGesture, fadeStyle: layout.conversationFtrTextStyle }

  // The switch has no default, so under strict type checks a new FooterLabel without a case here
  // fails to compile.
  function handlesFor(shown: FooterLabel): TurnHandle[] {
    switch (shown) {
      case 'connect-failed':
      case 'reconnecting':
      case 'connecting':
        return [buildConnectionHandle(t, shown, conv.retryReconnect)]
      case 'hold':
      case 'release':
        return buildTurnHandles({ ...turn, pushToTalk: shown })
      case 'listening':
        return buildTurnHandles({ ...turn, isListening: true })
      case 'transcript':
        return buildTurnHandles(turn)
      case 'home': {
        const plan: TurnHandle = {
          key: 'plan',
          label: t('new.home.myPlan'),
          icon: 'chevronUp',
          onPress: options.onGoToPlan,
          animatedStyle: layout.homeFtrTextStyle,
        }
        // On the idle home the transcript handle comes first but is not interactive, so only the
        // plan can be opened.
        return options.suppressTranscriptHandle
          ? [plan]
          : [buildTranscriptHandle({ ...turn, interactive: false }), plan]
      }
    }
  }

  // While the transcript is open the footer takes no touches. Otherwise 'box-none' lets touches
  // between the handles through to what lies beneath.
  return {
    // Whoever cuts in wants to speak now.
    handles: handlesFor(conv.interrupted ? label : settledLabel),
    pointerEvents: transcript.open ? 'none' : 'box-none',
  } as const
}
