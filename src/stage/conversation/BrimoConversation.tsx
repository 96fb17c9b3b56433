import { type ComponentProps, type Ref, useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { lazyScreen } from '@/core/lazyScreen'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useAutoListening } from '@/voice/turns/useAutoListening'
import { showPausedPose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { useTranscriptMorph } from '../transcript/useTranscriptMorph'
import { CrossfadeTextSequence } from '../tutor/CrossfadeTextSequence'
import { BrimoConversationBubbles } from './BrimoConversationBubbles'
import { BrimoConversationFooter, type ConversationFooterSpec } from './BrimoConversationFooter'
import type { ConversationBubble } from './ConversationBubble'
import { ConversationWaveIntensityProbe } from './ConversationWaveIntensityProbe'
import type { ChromeHandle } from './chrome/BrimoConversationChrome'
import type { StageOptions } from './chrome/ChromeProps'
import { FOOTER_LIFT } from './footerMetrics'

/** Loaded later, because the home does not need this code until a conversation starts. */
const BrimoConversationChrome = lazyScreen(
  async () => (await import('./chrome/BrimoConversationChrome')).BrimoConversationChrome,
)

export type BrimoConversationHandle = ChromeHandle

/** Lines that are shown one after the other near the bottom of the screen, while the tutor is paused. */
export type RecapSequence = Omit<ComponentProps<typeof CrossfadeTextSequence>, 'textStyle'>

export interface BrimoConversationProps extends StageOptions {
  ref?: Ref<BrimoConversationHandle>
  api: ConversationApi
  footer?: ConversationFooterSpec
  recapSequence?: RecapSequence
  bubbles?: ConversationBubble[]
  bubbleHeading?: string
  /** Hides the subtitles and the prompt. */
  disableSubtitles?: boolean
}

/** A spoken conversation: the tutor, its subtitles, and the controls around it. */
export function BrimoConversation({
  ref,
  api,
  footer,
  recapSequence,
  bubbles,
  bubbleHeading,
  disableSubtitles = false,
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
          speakPromptText: disableSubtitles ? undefined : api.speakPromptText,
        }}
      />
      {recapSequence && <Recap recap={recapSequence} />}
      {active && bubbles && bubbles.length > 0 && (
        <BrimoConversationBubbles heading={bubbleHeading} bubbles={bubbles} interactive={interactive} />
      )}
      {footer && <StageFooter footer={footer} />}
      {active && (
        // Another `BrimoConversation` may be mounted behind this one. Only the active one opens the microphone.
        <>
          <ConversationWaveIntensityProbe track={api.livekit.localMicTrack} intensity={api.userWaveIntensity} />
          <AutoListeningProbe api={api} />
        </>
      )}
    </>
  )
}

function Recap({ recap }: { recap: RecapSequence }) {
  const setPaused = useBrimoCoreStore((store) => store.setPaused)

  useEffect(() => {
    showPausedPose()
    return () => setPaused(false)
  }, [setPaused])

  return <CrossfadeTextSequence {...recap} textStyle={styles.recap} />
}

/** The footer moves up and fades out while the transcript opens. */
function StageFooter({ footer }: { footer: ConversationFooterSpec }) {
  const { progress } = useTranscriptMorph()
  const exitStyle = useAnimatedStyle(() => {
    const exitProgress = interpolate(progress.get(), [0, 0.6], [0, 1], 'clamp')
    return { opacity: 1 - exitProgress, transform: [{ translateY: -FOOTER_LIFT * exitProgress }] }
  })
  return (
    <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.footer, exitStyle]}>
      <BrimoConversationFooter footer={footer} />
    </Animated.View>
  )
}

/** Listens to the learner while it is mounted. Renders nothing. */
function AutoListeningProbe({ api }: { api: ConversationApi }) {
  useAutoListening({
    mode: autoListeningMode(api),
    localMicTrack: api.livekit.localMicTrack,
    setMicEnabled: api.livekit.setMicEnabled,
    onSilence: api.handleAutoSilence,
  })
  return null
}

/** Returns "auto-listen" if this device detects the end of the learner's turn, and "mic-only" if the agent does. */
function autoListeningMode({ pushToTalkActive, autoListeningActive, serverTurnDetectionEnabled }: ConversationApi) {
  if (pushToTalkActive || !autoListeningActive) return 'off'
  return serverTurnDetectionEnabled ? 'mic-only' : 'auto-listen'
}

const styles = StyleSheet.create({
  recap: { ...typeScale.headingL, color: colors.content.primary, textAlign: 'center' },
  footer: { zIndex: 5 },
})
