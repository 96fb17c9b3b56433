import { type Ref, useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { lazyScreen } from '@/core/lazyScreen'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useAutoListening } from '@/voice/useAutoListening'
import { showPausedPose, useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import { useTranscriptMorph } from '../transcript/useTranscriptMorph'
import { CrossfadeTextSequence } from '../tutor/CrossfadeTextSequence'
import { BrimoConversationBubbles, type ConversationBubble } from './BrimoConversationBubbles'
import { BrimoConversationFooter, type ConversationFooterSpec } from './BrimoConversationFooter'
import { ConversationWaveIntensityProbe } from './ConversationWaveIntensityProbe'
import type { ChromeHandle } from './chrome/BrimoConversationChrome'
import type { StageOptions } from './chrome/ChromeProps'
import { FOOTER_LIFT } from './footerMetrics'

/** Much more than an idle home needs. */
const BrimoConversationChrome = lazyScreen(
  async () => (await import('./chrome/BrimoConversationChrome')).BrimoConversationChrome,
)

export type BrimoConversationHandle = ChromeHandle

/** Lines that follow one another near the bottom of the screen while the tutor is paused. */
export type RecapSequence = {
  lines: string[]
  firstDelayMs?: number
  holdMs?: number
  fadeMs?: number
  holdLast?: boolean
  /** Pauses the tutor at once, not with the first line. */
  pauseOnMount?: boolean
  onFinish?: () => void
  onComplete?: () => void
}

export interface BrimoConversationProps extends StageOptions {
  ref?: Ref<BrimoConversationHandle>
  api: ConversationApi
  footer?: ConversationFooterSpec
  recapSequence?: RecapSequence
  bubbles?: ConversationBubble[]
  bubbleHeading?: string
  disableSubtitles?: boolean
  /** As `disableSubtitles`, if not given. */
  disableSpeakPrompt?: boolean
}

/** The stage of a spoken conversation: the tutor, what is said, and what the learner can do. */
export function BrimoConversation({
  ref,
  api,
  footer,
  recapSequence,
  bubbles,
  bubbleHeading,
  disableSubtitles = false,
  disableSpeakPrompt = disableSubtitles,
  ...options
}: BrimoConversationProps) {
  const { active, interactive } = options

  return (
    <>
      <BrimoConversationChrome
        ref={ref}
        {...options}
        api={{
          ...api,
          subtitlesOpen: api.subtitlesOpen && !disableSubtitles,
          speakPromptText: disableSpeakPrompt ? undefined : api.speakPromptText,
        }}
      />
      {recapSequence && <Recap recap={recapSequence} />}
      {active && bubbles && bubbles.length > 0 && (
        <BrimoConversationBubbles heading={bubbleHeading} bubbles={bubbles} interactive={interactive} />
      )}
      {footer && <StageFooter footer={footer} />}
      {active && (
        // Another stage may lie beneath this one, over the same conversation: only one opens the microphone.
        <>
          <ConversationWaveIntensityProbe track={api.livekit.localMicTrack} intensity={api.userWaveIntensity} />
          <AutoListeningProbe api={api} />
        </>
      )}
    </>
  )
}

function Recap({ recap }: { recap: RecapSequence }) {
  const { pauseOnMount = false, ...sequence } = recap
  const setPaused = useBrimoCoreStore((store) => store.setPaused)

  useEffect(() => {
    if (pauseOnMount) showPausedPose()
    return () => setPaused(false)
  }, [pauseOnMount, setPaused])

  return (
    <CrossfadeTextSequence
      {...sequence}
      textStyle={styles.recap}
      onAdvance={(_, { isFirst }) => {
        if (isFirst && !pauseOnMount) setPaused(true)
      }}
    />
  )
}

/** The footer lifts away as the transcript opens. */
function StageFooter({ footer }: { footer: ConversationFooterSpec }) {
  const { progress } = useTranscriptMorph()
  const exitStyle = useAnimatedStyle(() => {
    const gone = interpolate(progress.get(), [0, 0.6], [0, 1], 'clamp')
    return { opacity: 1 - gone, transform: [{ translateY: -FOOTER_LIFT * gone }] }
  })
  return (
    <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.footer, exitStyle]}>
      <BrimoConversationFooter footer={footer} />
    </Animated.View>
  )
}

/** Hands-free listening; a component of its own, so that its changes don't draw the stage anew. */
function AutoListeningProbe({ api }: { api: ConversationApi }) {
  useAutoListening({
    mode: autoListeningMode(api),
    localMicTrack: api.livekit.localMicTrack,
    setMicEnabled: api.livekit.setMicEnabled,
    onSilence: api.handleAutoSilence,
  })
  return null
}

/** Who notices that the learner has finished: this device ("auto-listen") or the agent ("mic-only"). */
function autoListeningMode({ pushToTalkActive, autoListeningActive, serverTurnDetectionEnabled }: ConversationApi) {
  if (pushToTalkActive || !autoListeningActive) return 'off'
  return serverTurnDetectionEnabled ? 'mic-only' : 'auto-listen'
}

const styles = StyleSheet.create({
  recap: { ...typeScale.headingL, color: colors.content.primary, textAlign: 'center' },
  footer: { zIndex: 5 },
})
