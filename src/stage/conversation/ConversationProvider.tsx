import { type ReactNode, useState } from 'react'
import { loadLater } from '@/platform/loadLater'
import { loadVoiceRoomSdk } from '@/platform/voiceRoomSdk'
import { useConversation } from '@/voice/useConversation'
import { useTranscriptLifecycleAnalytics } from '../transcript/useTranscriptMorph'
import { BlockingMicSheet } from './BlockingMicSheet'
import { createConversationHandlers } from './conversationHandlers'
import { ConversationContextValue } from './useConversationContext'

loadLater(loadVoiceRoomSdk, { first: true })

/** Owns the one conversation of the new flow, and lets any number of screens listen to it. */
export function ConversationProvider({ children }: { children: ReactNode }) {
  const [{ events, registry }] = useState(createConversationHandlers)
  const conv = useConversation(events)
  useTranscriptLifecycleAnalytics(events.onAnalyticsEvent)

  return (
    <ConversationContextValue value={{ conv, ...registry }}>
      {children}
      <BlockingMicSheet visible={conv.micPermissionPending} onGranted={conv.resolveMicPermission} />
    </ConversationContextValue>
  )
}
