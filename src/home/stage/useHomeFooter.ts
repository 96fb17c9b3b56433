import { useLocalization } from '@/core/texts/useLocalization'
import type { ConversationFooterSpec, TurnHandle } from '@/stage/conversation/BrimoConversationFooter'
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
  const isCelebrating = flow.view.completePhase !== undefined && flow.view.completePhase !== 'none'
  const talkFooter = useConversationFooter(conv, { lobby: flow.footer === 'lobby', blocked: isCelebrating })
  if (flow.footer === 'none') return undefined

  const planHandle: TurnHandle = { key: 'plan', label: t('new.home.myPlan'), icon: 'chevronUp', onPress: onGoToPlan }
  const isPlanOnly = flow.footer === 'plan'
  const isTalking = conversationActive && conv.status !== 'IDLE'
  return {
    ...talkFooter,
    // The footer is invisible during the celebration, and while the stage returns home after a handoff.
    ...((isCelebrating || isPlanOnly) && { pointerEvents: 'none' }),
    handle: isTalking && !isPlanOnly ? talkFooter.handle : planHandle,
    style: layout.footerStyle,
  }
}
