import { connectSession, createSession } from '@/core/api/conversations'
import { getClientCapabilities, getDeviceInfo } from '@/core/device'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import type { ObjectiveTalk } from './objectiveTalk'

/** The keys to the room of an objective's conversation: the first one makes it, the others lead back into it. */
export function objectiveTokens(talk: ObjectiveTalk) {
  const client = () => [JSON.stringify(getDeviceInfo()), getClientCapabilities()] as const
  return {
    async create() {
      const { id, token } = await createSession(...client())
      talk.sessionId = id
      if (talk.stage !== 'leaving') {
        useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode: 'session' })
      }
      return token
    },
    async reconnect() {
      if (talk.sessionId === undefined) throw new Error('[objective] no session id to reconnect')
      const { token } = await connectSession(talk.sessionId, ...client())
      return token
    },
  }
}
