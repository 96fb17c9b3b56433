import { useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/useDelayedValue'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { useTapOrSwipe } from '@/design/useTapOrSwipe'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useTranscriptMorph } from '../transcript/useTranscriptMorph'
import type { ConversationFooterSpec } from './BrimoConversationFooter'
import { type FooterLabel, footerLabel } from './footer/footerLabel'
import {
  buildConnectionHandle,
  buildLobbyHandle,
  buildTurnHandles,
  LISTENING_FADE_MS,
  type TurnHandle,
} from './turnHandles'
import { usePushToTalkSurface } from './usePushToTalkSurface'

/** A state must last this long before the footer shows it. */
const SETTLE_MS = 80

type Options = {
  /** The learner has not spoken yet (the "lobby"), so there is no transcript to open. */
  lobby?: boolean
  /** Disables push-to-talk. */
  blocked?: boolean
  /** Replaces the usual fade of the "Transcript" label, which depends only on whose turn it is. */
  fadeStyle?: TurnHandle['animatedStyle']
}

/**
 * Returns the usual footer of a conversation. It shows the state of the connection, or whose turn it is. Its texts are
 * called handles, because the learner can tap, swipe or hold them.
 */
export function useConversationFooter(
  conv: ConversationApi,
  { lobby = false, blocked = false, fadeStyle }: Options = {},
): ConversationFooterSpec {
  const { t } = useLocalization()
  const transcript = useTranscriptMorph()
  const openTranscriptGesture = useTapOrSwipe('up', transcript.openByTap)
  const { pushToTalkGestureEnabled, pushToTalkGesture, combinedGesture } = usePushToTalkSurface({
    enabled: conv.pushToTalkEnabled,
    listening: conv.status === 'LISTENING',
    blocked: transcript.open || blocked,
    tapGesture: openTranscriptGesture,
    onStart: conv.handlePushToTalkStart,
    onEnd: conv.handlePushToTalkEnd,
  })
  const label = footerLabel(conv, lobby)
  const transcriptFade = useTranscriptFade(label === 'transcript')
  const settledLabel = useDelayedValue(label, SETTLE_MS)

  function handlesFor(shown: FooterLabel): TurnHandle[] {
    if (shown === 'connect-failed' || shown === 'reconnecting' || shown === 'connecting') {
      return [buildConnectionHandle(t, shown, conv.retryReconnect)]
    }
    if (lobby) return [buildLobbyHandle(t, shown, pushToTalkGestureEnabled ? pushToTalkGesture : undefined)]
    return buildTurnHandles({ t, label: shown, openGesture: combinedGesture, fadeStyle: fadeStyle ?? transcriptFade })
  }

  return {
    pointerEvents: transcript.open ? 'none' : 'box-none',
    wave: conversationWave(conv, lobby),
    // After an interruption, show the learner's turn without a delay.
    handles: handlesFor(conv.interrupted ? label : settledLabel),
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

const LISTENING_FADE = { duration: LISTENING_FADE_MS }

/** Fades the "Transcript" label out while another label is shown. */
function useTranscriptFade(shown: boolean) {
  const progress = useSwitchProgress(shown, LISTENING_FADE)
  return useAnimatedStyle(() => ({ opacity: progress.get() }))
}
