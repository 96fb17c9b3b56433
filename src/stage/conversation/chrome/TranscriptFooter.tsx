import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTabletScaleHeight } from '@/design/type'
import { useTapOrSwipe } from '@/design/useTapOrSwipe'
import { dragAreaStyle } from '@/platform/dragAreaStyle'
import { unreachableIf } from '@/platform/unreachableIf'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import { BrimoFooterWave } from '../BrimoFooterWave'
import { FooterLabel } from '../footer/FooterLabel'
import { FOOTER_LABELS } from '../footer/footerLabel'
import { getFooterLabelTop, useFooterBandHeight } from '../footerMetrics'
import { usePushToTalkSurface } from '../usePushToTalkSurface'
import type { ChromeProps } from './ChromeProps'

/** The footer of the open transcript. A tap closes the transcript, and holding the footer is push-to-talk. */
export function TranscriptFooter({ chrome }: { chrome: ChromeProps }) {
  const { api, completePhase = 'none' } = chrome
  const { pushToTalkActive } = api
  const listening = api.status === 'LISTENING'
  const { t } = useLocalization()
  const { width } = useWindowDimensions()
  const { open, progress, closeByTap } = useTranscriptMorph()
  const height = useFooterBandHeight()
  const labelTop = getFooterLabelTop(width, useTabletScaleHeight())
  const { pushToTalkGestureEnabled, combinedGesture } = usePushToTalkSurface({
    enabled: api.pushToTalkEnabled,
    listening,
    blocked: api.subtitlesOpen || completePhase !== 'none',
    tapGesture: useTapOrSwipe('down', closeByTap),
    onStart: api.handlePushToTalkStart,
    onEnd: api.handlePushToTalkEnd,
  })
  const riseStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(progress.get(), [0.6, 1], [height, 0], 'clamp') }],
  }))

  // With push-to-talk, the app records only while the footer is held.
  const isRecording = listening && !api.pushToTalkEnabled
  const label = pushToTalkGestureEnabled
    ? t(FOOTER_LABELS[pushToTalkActive ? 'release' : 'hold'])
    : isRecording
      ? t('new.conversation.listening')
      : t('new.conversation.backToVoice')

  return (
    <GestureDetector gesture={combinedGesture}>
      <Animated.View
        accessible
        role="button"
        aria-label={label}
        {...unreachableIf(!open)}
        style={[styles.footer, { height }, riseStyle]}
      >
        <BrimoFooterWave
          width={width}
          height={height}
          state={listening ? 'listening' : 'neutral'}
          isRippling={listening}
          liveIntensity={api.userWaveIntensity}
        />
        <View style={[StyleSheet.absoluteFill, dragAreaStyle, { paddingTop: labelTop }]}>
          <FooterLabel label={label} icon={pushToTalkGestureEnabled && pushToTalkActive ? undefined : 'chevronDown'} />
        </View>
      </Animated.View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  footer: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 6 },
})
