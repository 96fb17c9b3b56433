import { ComingSoon } from '@/design/ComingSoon'

export default function OnboardingConversationScreen() {
  return <ComingSoon title="Onboarding Conversation" />
}
