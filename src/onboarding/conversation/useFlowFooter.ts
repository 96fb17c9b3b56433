import { useLocalization } from '@/core/texts/useLocalization'
import { spacing } from '@/design/tokens'
import type { ConversationFooterSpec } from '@/stage/conversation/BrimoConversationFooter'
import type { TurnHandle } from '@/stage/conversation/turnHandles'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import type { OnboardingFlowPhase } from './flowPhases'

const EXIT = { transitionProperty: ['opacity', 'transform'], transitionDuration: 600 } as const

/**
 * Returns the usual footer of a conversation. During a permission question, it has a text that explains why the app
 * asks.
 */
export function useFlowFooter(phase: OnboardingFlowPhase, isHidden: boolean): ConversationFooterSpec {
  const { t } = useLocalization()
  const { conv } = useConversationContext()
  const conversationFooter = useConversationFooter(conv)
  const createLabel = (text: string): TurnHandle[] => [{ key: 'onboarding-footer', label: text }]
  return {
    ...conversationFooter,
    ...(phase === 'microphone' && { handles: createLabel(t('new.onboarding.permission.microphone.footer')) }),
    ...(phase === 'notifications' && { handles: createLabel(t('new.onboarding.permission.notifications.footer')) }),
    // Remove the texts as well. Otherwise the footer would show that the connection has ended.
    ...(isHidden && { pointerEvents: 'none', handles: [] }),
    style: { ...EXIT, opacity: isHidden ? 0 : 1, transform: [{ translateY: isHidden ? spacing[120] : 0 }] },
  }
}
