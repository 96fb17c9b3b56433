/*
 * Serves `/new/conversation-transcript` with the `ComingSoon` screen, titled "Conversation
 * Transcript".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ConversationTranscriptScreen() {
  return <ComingSoon title="Conversation Transcript" />
}
