/*
 * Reduces the state of the conversation to the one label by which the footer's handles are chosen.
 */
import type { ConnectionTrouble, PushToTalkState } from '@/stage/conversation/turnHandles'
import type { ConversationApi } from '@/voice/ConversationApi'

export type FooterLabel = ConnectionTrouble | PushToTalkState | 'home' | 'listening' | 'transcript'

type Situation = Pick<ConversationApi, 'status' | 'pushToTalkEnabled' | 'pushToTalkActive'>

/** What the footer of the stage says, the first that applies. */
export function footerLabel(conversationActive: boolean, conv: Situation): FooterLabel {
  if (!conversationActive) return 'home'
  switch (conv.status) {
    case 'CONNECT_FAILED':
      return 'connect-failed'
    case 'RECONNECTING':
      return 'reconnecting'
    case 'CONNECTING':
      return 'connecting'
    case 'LISTENING':
      // Push-to-talk matters only in this status: enabled and pressed gives 'release', enabled but
      // not pressed gives 'hold'.
      if (!conv.pushToTalkEnabled) return 'listening'
      return conv.pushToTalkActive ? 'release' : 'hold'
    // 'AI_RESPONDING', for one, ends up here.
    default:
      return 'transcript'
  }
}
