import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GestureDetector, type useCompetingGestures } from 'react-native-gesture-handler'
import Animated, { type AnimatedStyle, FadeInDown, FadeOutUp } from 'react-native-reanimated'
import { Icon, type IconName } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, spacing } from '@/design/tokens'
import { useTabletScaleHeight } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { dragAreaStyle } from '@/platform/touch/dragAreaStyle'
import { Pressable } from '@/platform/touch/Pressable'
import { BrimoFooterWave, type FooterWave } from './BrimoFooterWave'
import { FOOTER_ICON_SIZE, getFooterLabelTop, useFooterBandHeight } from './footerMetrics'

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
          aria-hidden={isActive} // `TouchSurface` has the same label
          pointerEvents="none"
          entering={FadeInDown.duration(TRANSITION_MS)}
          exiting={FadeOutUp.duration(TRANSITION_MS)}
          style={[StyleSheet.absoluteFill, styles.label, { paddingTop: labelTop }]}
        >
          {/* Without an icon its space stays empty, so that the text does not move. */}
          <View style={styles.icon}>
            {handle.icon && <Icon name={handle.icon} size={FOOTER_ICON_SIZE} color={colors.content.accent} />}
          </View>
          <AppText variant="bodyLabelM" style={styles.text}>
            {handle.label}
          </AppText>
        </Animated.View>
      )}
      {handle && isActive && <TouchSurface handle={handle} />}
    </Animated.View>
  )
}

/**
 * Makes the whole footer respond to a handle's gesture or press. It stays mounted when the handle changes, so that it
 * keeps the focus.
 */
function TouchSurface({ handle: { label, gesture, onPress } }: { handle: TurnHandle }) {
  if (!gesture) return <Pressable role="button" aria-label={label} onPress={onPress} style={StyleSheet.absoluteFill} />
  return (
    // In browsers, a gesture that is added later has no effect. The `key` mounts a new detector.
    <GestureDetector key={'handlerTags' in gesture ? 'several' : 'one'} gesture={gesture}>
      <View accessible role="button" aria-label={label} style={[StyleSheet.absoluteFill, dragAreaStyle]} />
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  // This is not clipped, because the wave is higher than the footer.
  band: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 5 },
  label: { alignItems: 'center', gap: spacing[8] },
  icon: { width: FOOTER_ICON_SIZE, height: FOOTER_ICON_SIZE },
  text: { color: colors.content.accent, textAlign: 'center' },
})
