import { useWindowDimensions } from 'react-native'
import { useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { useTapOrSwipe } from '@/design/useTapOrSwipe'
import type { ConversationApi } from '@/voice/ConversationApi'
import type { ConversationStatus } from '@/voice/conversationPhase'
import { useTranscriptMorph } from '../transcript/useTranscriptMorph'
import type { ConversationFooterSpec } from './BrimoConversationFooter'
import {
  buildConnectionHandle,
  buildTurnHandles,
  type ConnectionTrouble,
  LISTENING_FADE_MS,
  pushToTalkState,
} from './turnHandles'
import { usePushToTalkSurface } from './usePushToTalkSurface'

/** The usual footer of a conversation: the state of the connection, or whose turn it is. */
export function useConversationFooter(conv: ConversationApi): ConversationFooterSpec {
  const { width } = useWindowDimensions()
  const { t } = useLocalization()
  const transcript = useTranscriptMorph()
  const trouble = CONNECTION_TROUBLES[conv.status]
  const fadeStyle = useListeningFade(conv.isListening)
  const { pushToTalkGestureEnabled, turnOpenGesture } = usePushToTalkSurface({
    enabled: conv.pushToTalkEnabled,
    listening: conv.status === 'LISTENING',
    blocked: transcript.open,
    openGesture: useTapOrSwipe('up', transcript.openTranscript),
    onStart: conv.handlePushToTalkStart,
    onEnd: conv.handlePushToTalkEnd,
  })

  return {
    width,
    pointerEvents: transcript.open ? 'none' : 'box-none',
    wave: conversationWave(conv),
    handles: trouble
      ? [buildConnectionHandle(t, trouble, conv.retryReconnect)]
      : buildTurnHandles({
          t,
          openGesture: turnOpenGesture,
          fadeStyle,
          isListening: conv.isListening,
          pushToTalk: pushToTalkGestureEnabled ? pushToTalkState(conv.pushToTalkActive) : null,
        }),
  }
}

/** Ripples with the learner's voice while the conversation listens. */
export const conversationWave = ({
  isListening,
  userWaveIntensity,
}: ConversationApi): ConversationFooterSpec['wave'] => ({
  state: isListening ? 'listening' : 'complete',
  text: '',
  loop: isListening,
  waveEnabled: isListening,
  speed: 0.5,
  amplitude: 1.3,
  verticalOffset: -4,
  liveIntensity: userWaveIntensity,
})

const LISTENING_FADE = { duration: LISTENING_FADE_MS }

/** "Transcript" makes room for the label of the learner's turn. */
export function useListeningFade(isListening: boolean) {
  const listening = useSwitchProgress(isListening, LISTENING_FADE, false)
  return useAnimatedStyle(() => ({ opacity: 1 - listening.get() }))
}

const CONNECTION_TROUBLES: Partial<Record<ConversationStatus, ConnectionTrouble>> = {
  IDLE: 'connecting',
  CONNECTING: 'connecting',
  RECONNECTING: 'reconnecting',
  CONNECT_FAILED: 'connect-failed',
}
