import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import type { useCompetingGestures } from 'react-native-gesture-handler'
import Animated, { type AnimatedStyle, FadeInDown, FadeOutUp } from 'react-native-reanimated'
import type { IconName } from '@/design/Icon'
import { useTabletScaleHeight } from '@/design/type'
import { unreachableIf } from '@/platform/unreachableIf'
import { BrimoFooterWave, type FooterWave } from './BrimoFooterWave'
import { FooterLabel } from './footer/FooterLabel'
import { FooterSurface } from './footer/FooterSurface'
import { getFooterLabelTop, useFooterBandHeight } from './footerMetrics'

const TRANSITION_MS = 180

export type StageGesture = Parameters<typeof useCompetingGestures>[number]

/** The text in the footer of a conversation, and what a gesture or press there does. */
export type TurnHandle = {
  /** When the key changes, the old text fades out and the new one fades in. */
  key: string
  label: string
  icon?: IconName
  gesture?: StageGesture
  onPress?: () => void
}

export type ConversationFooterSpec = {
  handle?: TurnHandle
  wave: FooterWave
  /** With "none", the footer ignores touches. */
  pointerEvents: 'none' | 'box-none'
  style?: StyleProp<AnimatedStyle<ViewStyle>>
}

export function BrimoConversationFooter({ footer }: { footer: ConversationFooterSpec }) {
  const { handle, wave, pointerEvents, style } = footer
  const { width } = useWindowDimensions()
  const height = useFooterBandHeight()
  const labelTop = getFooterLabelTop(width, useTabletScaleHeight())
  const isActive = Boolean(handle?.gesture || handle?.onPress)
  return (
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(pointerEvents === 'none')}
      style={[styles.band, { height }, style]}
    >
      <BrimoFooterWave {...wave} width={width} height={height} />
      {handle && (
        <Animated.View
          key={handle.key}
          aria-hidden={isActive} // `FooterSurface` has the same label
          pointerEvents="none"
          entering={FadeInDown.duration(TRANSITION_MS)}
          exiting={FadeOutUp.duration(TRANSITION_MS)}
          style={[StyleSheet.absoluteFill, { paddingTop: labelTop }]}
        >
          <FooterLabel label={handle.label} icon={handle.icon} />
        </Animated.View>
      )}
      {handle && isActive && <FooterSurface handle={handle} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  // This is not clipped, because the wave is higher than the footer.
  band: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 5 },
})
