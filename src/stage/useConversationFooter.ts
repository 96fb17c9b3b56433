/*
 * Turns the state of a conversation into the description of its footer: width, touch behaviour,
 * wave and handles. The status of the connection comes first: while it is being made or has
 * failed, its single handle takes the place of the turn handles. An open transcript makes the
 * footer ignore touches and also blocks the push-to-talk surface.
 */
import { useEffect } from 'react'
import { useWindowDimensions } from 'react-native'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import type { ConversationApi } from '@/voice/ConversationApi'
import type { ConversationFooterSpec } from './BrimoConversationFooter'
import { buildTurnHandles, LISTENING_FADE_MS, pushToTalkState, type TurnHandle } from './turnHandles'
import { usePushToTalkSurface } from './usePushToTalkSurface'
import { useTapOrSwipe } from './useTapOrSwipe'
import { useTranscriptMorph } from './useTranscriptMorph'

/** The usual footer of a conversation: the state of the connection, or whose turn it is. */
export function useConversationFooter(conv: ConversationApi): ConversationFooterSpec {
  const { width } = useWindowDimensions()
  const { t } = useLocalization()
  const transcript = useTranscriptMorph()
  const fadeStyle = useListeningFade(conv.isListening)
  const { pushToTalkGestureEnabled, turnOpenGesture } = usePushToTalkSurface({
    enabled: conv.pushToTalkEnabled,
    listening: conv.status === 'LISTENING',
    blocked: transcript.open,
    openGesture: useTapOrSwipe('up', transcript.openTranscript),
    onStart: conv.handlePushToTalkStart,
    onEnd: conv.handlePushToTalkEnd,
  })

  // The hooks above run even when a connection handle leaves their gesture and fade unused,
  // because React needs the same hooks in each render.
  return {
    width,
    pointerEvents: transcript.open ? 'none' : 'box-none',
    wave: conversationWave(conv),
    handles:
      connectionHandles(conv, t) ??
      buildTurnHandles({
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

/** "Transcript" makes room for the label of the learner's turn. */
export function useListeningFade(isListening: boolean) {
  // Progress of the fade, from 0 to 1 as listening begins. It starts at 0, so a footer that first
  // appears during the learner's turn still fades. At 0.25, the opacity is 0.75.
  const listening = useSharedValue(0)
  useEffect(() => {
    listening.set(withTiming(isListening ? 1 : 0, { duration: LISTENING_FADE_MS }))
  }, [isListening, listening])
  return useAnimatedStyle(() => ({ opacity: 1 - listening.get() }))
}

/**
 * Returns null when the connection needs no message, so that `??` in the caller goes on to the
 * turn handles. An empty array would stop there and show none.
 */
function connectionHandles(
  { status, retryReconnect }: ConversationApi,
  t: ReturnType<typeof useLocalization>['t'],
): TurnHandle[] | null {
  switch (status) {
    // The only one of these handles that does something when pressed.
    case 'CONNECT_FAILED':
      return [{ key: 'connect-failed', label: t('speak.connection.failed'), onPress: retryReconnect }]
    case 'RECONNECTING':
      return [{ key: 'reconnecting', label: t('speak.connection.reconnecting') }]
    case 'CONNECTING':
    case 'IDLE':
      return [{ key: 'connecting', label: t('speak.connection.connecting') }]
    default:
      return null
  }
}
