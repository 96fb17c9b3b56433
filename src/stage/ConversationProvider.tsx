import { type ReactNode, useEffect, useState } from 'react'
import { loadVoiceRoomSdk } from '@/platform/voiceRoomSdk'
import { useConversation } from '@/voice/useConversation'
import { BlockingMicSheet } from './BlockingMicSheet'
import { createConversationHandlers } from './conversationHandlers'
import { ConversationContextValue } from './useConversationContext'
import { useTranscriptLifecycleAnalytics } from './useTranscriptMorph'

/** Owns the one conversation of the new flow, and lets any number of screens listen to it. */
export function ConversationProvider({ children }: { children: ReactNode }) {
  const [{ events, registry }] = useState(createConversationHandlers)
  const conv = useConversation(events)
  useTranscriptLifecycleAnalytics(events.onAnalyticsEvent)
  usePreloadedVoiceRoom()

  return (
    <ConversationContextValue value={{ conv, ...registry }}>
      {children}
      <BlockingMicSheet visible={conv.micPermissionPending} onGranted={conv.resolveMicPermission} />
    </ConversationContextValue>
  )
}

/** Fetched once the first screen stands, so that the first conversation need not wait for it. */
function usePreloadedVoiceRoom() {
  useEffect(() => {
    const timer = setTimeout(() => loadVoiceRoomSdk().catch(() => {}), 2000) // a join tries again
    return () => clearTimeout(timer)
  }, [])
}
