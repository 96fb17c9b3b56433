/*
 * Draws the footer of the transcript as a single handle with a wave beside it. Tap or downward
 * swipe and push-to-talk are merged by `usePushToTalkSurface` into one gesture, which the handle
 * receives. The conversation's status decides the label and the wave, while the transcript's
 * shared `progress` slides the footer in from below.
 */
import { StyleSheet } from 'react-native'
import { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTapOrSwipe } from '@/design/press/useTapOrSwipe'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import { BrimoConversationFooter } from '../BrimoConversationFooter'
import { FOOTER_LABELS } from '../footerLabel'
import { useFooterBandHeight } from '../footerMetrics'
import { usePushToTalkSurface } from '../usePushToTalkSurface'
import type { ChromeProps } from './ChromeProps'

/** The footer of the open transcript. A tap closes the transcript, and holding the footer is push-to-talk. */
export function TranscriptFooter({ chrome }: { chrome: ChromeProps }) {
  const { api, completePhase = 'none' } = chrome
  const { pushToTalkActive } = api
  const listening = api.status === 'LISTENING'
  const { t } = useLocalization()
  const { open, progress, closeTranscript } = useTranscriptMorph()
  const height = useFooterBandHeight()
  // Open subtitles, or a `completePhase` other than 'none', block push-to-talk here. The returned
  // flag, not `api.pushToTalkEnabled`, then picks the label and icon, so the text matches what the
  // gesture does.
  const { pushToTalkGestureEnabled, combinedGesture } = usePushToTalkSurface({
    enabled: api.pushToTalkEnabled,
    listening,
    blocked: api.subtitlesOpen || completePhase !== 'none',
    tapGesture: useTapOrSwipe('down', closeTranscript),
    onStart: api.handlePushToTalkStart,
    onEnd: api.handlePushToTalkEnd,
  })
  // The footer stays a full `height` lower until `progress` reaches 0.6, then rises: at 0.8 it is
  // half a height down, at 1 in place. Without 'clamp', values outside 0.6 to 1 would push it
  // beyond these two ends.
  const riseStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(progress.get(), [0.6, 1], [height, 0], 'clamp') }],
  }))

  // With push-to-talk, the app records only while the footer is held.
  const isRecording = listening && !api.pushToTalkEnabled
  // If push-to-talk is enabled but its gesture is not, `isRecording` is false, so the label offers
  // the way back even while listening.
  const label = pushToTalkGestureEnabled
    ? t(FOOTER_LABELS[pushToTalkActive ? 'release' : 'hold'])
    : isRecording
      ? t('new.conversation.listening')
      : t('new.conversation.backToVoice')

  return (
    <BrimoConversationFooter
      footer={{
        handle: {
          key: 'close-transcript',
          label,
          icon: pushToTalkGestureEnabled && pushToTalkActive ? undefined : 'chevronDown',
          gesture: combinedGesture,
        },
        wave: {
          state: listening ? 'listening' : 'neutral',
          isRippling: listening,
          liveIntensity: api.userWaveIntensity,
        },
        pointerEvents: open ? 'box-none' : 'none',
        style: [styles.inFront, riseStyle],
      }}
    />
  )
}

const styles = StyleSheet.create({ inFront: { zIndex: 6 } })
