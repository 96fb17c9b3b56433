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
  const { completePhase = 'none' } = flow.view
  const talkFooter = useConversationFooter(conv, { lobby: flow.footer === 'lobby' })
  if (flow.footer === 'none') return undefined

  const planHandle: TurnHandle = { key: 'plan', label: t('new.home.myPlan'), icon: 'chevronUp', onPress: onGoToPlan }
  const isPlanOnly = flow.footer === 'plan'
  const isTalking = conversationActive && conv.status !== 'IDLE'
  const handle = isTalking && !isPlanOnly ? talkFooter.handle : planHandle
  return {
    ...talkFooter,
    // The footer is invisible while the stage returns home after a handoff.
    ...(isPlanOnly && { pointerEvents: 'none' }),
    handle: completePhase === 'none' ? handle : undefined, // the celebration needs no button
    style: layout.footerStyle,
  }
}
