import { useLocalization } from '@/core/texts/useLocalization'
import { spacing } from '@/design/tokens'
import type { ConversationFooterSpec } from '@/stage/conversation/BrimoConversationFooter'
import type { TurnHandle } from '@/stage/conversation/turnHandles'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import type { OnboardingFlowPhase } from './flowPhases'

const EXIT = { transitionProperty: ['opacity', 'transform'], transitionDuration: 600 } as const

/** Returns the usual footer of a conversation. While a permission is requested, it explains what for. */
export function useFlowFooter(phase: OnboardingFlowPhase, gone: boolean): ConversationFooterSpec {
  const { t } = useLocalization()
  const { conv } = useConversationContext()
  const talk = useConversationFooter(conv)
  const label = (text: string): TurnHandle[] => [{ key: 'onboarding-footer', label: text }]
  return {
    ...talk,
    ...(phase === 'microphone' && { handles: label(t('new.onboarding.permission.microphone.footer')) }),
    ...(phase === 'notifications' && { handles: label(t('new.onboarding.permission.notifications.footer')) }),
    // Remove the texts as well. Otherwise the footer would show that the connection has ended.
    ...(gone && { pointerEvents: 'none', handles: [] }),
    style: { ...EXIT, opacity: gone ? 0 : 1, transform: [{ translateY: gone ? spacing[120] : 0 }] },
  }
}
