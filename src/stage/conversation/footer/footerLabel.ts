import type { ConversationApi } from '@/voice/ConversationApi'
import type { ConnectionTrouble, PushToTalkState } from '../turnHandles'

export type FooterLabel = ConnectionTrouble | PushToTalkState | 'listening' | 'transcript'

type Situation = Pick<ConversationApi, 'status' | 'pushToTalkEnabled' | 'pushToTalkActive'>

/**
 * Returns what the footer shows. Before the learner's first turn (`lobby`), it shows "listening" even while the tutor
 * speaks.
 */
export function footerLabel(conv: Situation, lobby = false): FooterLabel {
  switch (conv.status) {
    case 'CONNECT_FAILED':
      return 'connect-failed'
    case 'RECONNECTING':
      return 'reconnecting'
    case 'IDLE':
    case 'CONNECTING':
      return 'connecting'
    case 'LISTENING':
      if (!conv.pushToTalkEnabled) return 'listening'
      return conv.pushToTalkActive ? 'release' : 'hold'
    default:
      return lobby ? 'listening' : 'transcript'
  }
}
