import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { useTapOrSwipe } from '@/design/press/useTapOrSwipe'
import type { ConversationApi } from '@/voice/ConversationApi'
import { openTranscript, useTranscriptMorph } from '../transcript/useTranscriptMorph'
import type { ConversationFooterSpec, TurnHandle } from './BrimoConversationFooter'
import { FOOTER_LABELS, type FooterLabel, footerLabel } from './footerLabel'
import { usePushToTalkSurface } from './usePushToTalkSurface'

/** A state must last this long before the footer shows it. */
const SETTLE_MS = 80

type Options = {
  /** The learner has not spoken yet (the "lobby"), so there is no transcript to open. */
  lobby?: boolean
}

/**
 * Returns the usual footer of a conversation. It shows the state of the connection, or whose turn it is. Its text is
 * called a handle, because the learner can tap, swipe or hold it.
 */
export function useConversationFooter(conv: ConversationApi, { lobby = false }: Options = {}): ConversationFooterSpec {
  const { t } = useLocalization()
  const transcript = useTranscriptMorph()
  const openTranscriptGesture = useTapOrSwipe('up', openTranscript)
  const { pushToTalkGestureEnabled, pushToTalkGesture, combinedGesture } = usePushToTalkSurface({
    enabled: conv.pushToTalkEnabled,
    listening: conv.status === 'LISTENING',
    blocked: transcript.open,
    tapGesture: openTranscriptGesture,
    onStart: conv.handlePushToTalkStart,
    onEnd: conv.handlePushToTalkEnd,
  })
  const label = footerLabel(conv, lobby)
  const settledLabel = useDelayedValue(label, SETTLE_MS)

  function getAction(shown: FooterLabel): Partial<TurnHandle> {
    if (shown === 'connect-failed') return { onPress: conv.retryReconnect }
    if (shown === 'reconnecting' || shown === 'connecting') return {}
    if (lobby) return { gesture: pushToTalkGestureEnabled ? pushToTalkGesture : undefined }
    return { gesture: combinedGesture, icon: shown === 'release' ? undefined : 'chevronUp' }
  }

  // After an interruption, show the learner's turn without a delay.
  const shown = conv.interrupted ? label : settledLabel
  return {
    pointerEvents: transcript.open ? 'none' : 'box-none',
    wave: conversationWave(conv, lobby),
    handle: { key: shown === 'release' ? 'hold' : shown, label: t(FOOTER_LABELS[shown]), ...getAction(shown) },
  }
}

/** The wave ripples with the learner's voice while the app listens. */
function conversationWave(conv: ConversationApi, lobby: boolean): ConversationFooterSpec['wave'] {
  const isConnecting = conv.status === 'CONNECTING' || conv.status === 'RECONNECTING'
  return {
    state: conv.isListening || lobby ? 'listening' : 'complete',
    isRippling: conv.isListening || (lobby && !isConnecting),
    liveIntensity: conv.userWaveIntensity,
  }
}
