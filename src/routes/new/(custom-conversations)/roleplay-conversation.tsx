/*
 * Serves `/new/roleplay-conversation` with the `ComingSoon` screen, titled "Roleplay
 * Conversation".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function RoleplayConversationScreen() {
  return <ComingSoon title="Roleplay Conversation" />
}
