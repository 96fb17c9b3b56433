/*
 * Serves `/new/conversation-history` with the `ComingSoon` screen, titled "Conversation History".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ConversationHistoryScreen() {
  return <ComingSoon title="Conversation History" />
}
