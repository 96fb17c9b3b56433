/*
 * Runs one conversation for the screens below it and hands it to them through context, together
 * with the registry by which they receive its events. It also renders what must exist only once:
 * the spoken connection status and the microphone sheet.
 */
import { type ReactNode, useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { SpokenStatus } from '@/platform/focus/SpokenStatus'
import { loadLater } from '@/platform/runtime/loadLater'
import { loadVoiceRoomSdk } from '@/platform/sound/voiceRoomSdk'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useConversation } from '@/voice/useConversation'
import { useTranscriptLifecycleAnalytics } from '../transcript/useTranscriptMorph'
import { BlockingMicSheet } from './BlockingMicSheet'
import { createConversationHandlers } from './conversationHandlers'
import { FOOTER_LABELS, footerLabel } from './footerLabel'
import { ConversationContextValue } from './useConversationContext'

// This runs when the module is loaded, not when the provider mounts, so a remount does not
// schedule it again.
loadLater(loadVoiceRoomSdk, { first: true })

/** Creates the conversation engine that all new screens share. */
export function ConversationProvider({ children }: { children: ReactNode }) {
  // The factory is passed uncalled, so React runs it for the first render only. `events` and
  // `registry` come from the same call and must stay a pair: the engine reports to one, and
  // screens use the other.
  const [{ events, registry }] = useState(createConversationHandlers)
  const conv = useConversation(events)
  useTranscriptLifecycleAnalytics(events.onAnalyticsEvent)

  return (
    <ConversationContextValue value={{ conv, ...registry }}>
      {children}
      <SpokenConnectionStatus conv={conv} />
      <BlockingMicSheet visible={conv.micPermissionPending} onGranted={conv.resolveMicPermission} />
    </ConversationContextValue>
  )
}

/** Announces a lost connection to screen readers. The footer cannot do that, because two screens may each show one. */
function SpokenConnectionStatus({ conv }: { conv: ConversationApi }) {
  const { t } = useLocalization()
  const label = footerLabel(conv)
  // Any other label gives `null`, so ordinary states of the conversation are not announced here.
  const isLost = label === 'reconnecting' || label === 'connect-failed'
  return <SpokenStatus message={isLost ? t(FOOTER_LABELS[label]) : null} />
}
