import { useLocalization } from '@/core/texts/useLocalization'
import { spacing } from '@/design/tokens'
import type { ConversationFooterSpec, TurnHandle } from '@/stage/conversation/BrimoConversationFooter'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import type { OnboardingFlowPhase } from './flowPhases'

const EXIT_TRANSITION = { transitionProperty: ['opacity', 'transform'], transitionDuration: 600 } as const

/**
 * Returns the usual footer of a conversation. During a permission question, its text explains why the app asks. With
 * `isHidden`, it moves out of the screen.
 */
export function useFlowFooter(phase: OnboardingFlowPhase, isHidden: boolean): ConversationFooterSpec {
  const { t } = useLocalization()
  const { conv } = useConversationContext()
  const conversationFooter = useConversationFooter(conv)

  function getHandle(): TurnHandle | undefined {
    if (isHidden) return undefined // otherwise the footer would show that the connection has ended
    if (phase !== 'microphone' && phase !== 'notifications') return conversationFooter.handle
    return { key: 'onboarding-footer', label: t(`new.onboarding.permission.${phase}.footer`) }
  }

  return {
    ...conversationFooter,
    handle: getHandle(),
    pointerEvents: isHidden ? 'none' : conversationFooter.pointerEvents,
    style: { ...EXIT_TRANSITION, opacity: isHidden ? 0 : 1, transform: [{ translateY: isHidden ? spacing[120] : 0 }] },
  }
}
