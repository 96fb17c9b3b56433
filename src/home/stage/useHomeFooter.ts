import { useLocalization } from '@/core/texts/useLocalization'
import type { ConversationFooterSpec } from '@/stage/conversation/BrimoConversationFooter'
import { buildTranscriptHandle, type TurnHandle } from '@/stage/conversation/turnHandles'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import type { StageFlow } from './StageFlow'
import type { HomeStage } from './useHomeStage'
import type { StageLayout } from './useStageLayout'

type Options = {
  stage: HomeStage
  layout: StageLayout
  flow: StageFlow
  onGoToPlan: () => void
}

/** Returns the stage's footer: the button that opens the plan, or the footer of the conversation. */
export function useHomeFooter({ stage, layout, flow, onGoToPlan }: Options): ConversationFooterSpec | undefined {
  const { conv, conversationActive } = stage
  const { t } = useLocalization()
  const fadeStyle = layout.transcriptLabelStyle
  const isCelebrating = flow.view.completePhase !== undefined && flow.view.completePhase !== 'none'
  const talkFooter = useConversationFooter(conv, {
    lobby: flow.footer === 'lobby',
    blocked: isCelebrating,
    fadeStyle,
  })
  if (flow.footer === 'none') return undefined

  const planHandle: TurnHandle = {
    key: 'plan',
    label: t('new.home.myPlan'),
    icon: 'chevronUp',
    onPress: onGoToPlan,
    animatedStyle: layout.planLabelStyle,
  }
  // Both labels are rendered, so that one fades into the other while the stage moves.
  const restingHandles = [buildTranscriptHandle({ t, fadeStyle, interactive: false }), planHandle]
  const isTalking = conversationActive && conv.status !== 'IDLE'
  const conversationHandles = isTalking ? talkFooter.handles : restingHandles
  const isPlanOnly = flow.footer === 'plan'
  return {
    ...talkFooter,
    // The footer is invisible during the celebration, and while the stage returns home after a handoff.
    ...((isCelebrating || isPlanOnly) && { pointerEvents: 'none' }),
    handles: isPlanOnly ? [planHandle] : conversationHandles,
    style: layout.footerStyle,
  }
}
