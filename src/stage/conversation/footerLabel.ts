import type { ConversationApi } from '@/voice/ConversationApi'

/** What the footer of a conversation can show. "hold" and "release" are the two states of push-to-talk. */
export const FOOTER_LABELS = {
  connecting: 'speak.connection.connecting',
  reconnecting: 'speak.connection.reconnecting',
  'connect-failed': 'speak.connection.failed',
  listening: 'new.conversation.listening',
  hold: 'new.conversation.holdToSpeak',
  release: 'new.conversation.releaseToSend',
  transcript: 'speak.transcript.title',
} as const

export type FooterLabel = keyof typeof FOOTER_LABELS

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
