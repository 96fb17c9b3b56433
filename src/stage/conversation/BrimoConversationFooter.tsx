import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { useTabletScaleHeight } from '@/design/type'
import { unreachableIf } from '@/platform/unreachableIf'
import { BrimoFooterWave, type FooterWave } from './BrimoFooterWave'
import { FooterHandle } from './footer/FooterHandle'
import { FooterSurface } from './footer/FooterSurface'
import { getFooterLabelTop, useFooterBandHeight } from './footerMetrics'
import type { TurnHandle } from './turnHandles'

export type ConversationFooterSpec = {
  /** The labels. They lie on top of each other, the last one in front. */
  handles: TurnHandle[]
  wave: FooterWave
  /** With "none", the footer ignores touches. */
  pointerEvents: 'none' | 'box-none'
  style?: StyleProp<AnimatedStyle<ViewStyle>>
}

export function BrimoConversationFooter({ footer }: { footer: ConversationFooterSpec }) {
  const { handles, wave, pointerEvents, style } = footer
  const { width } = useWindowDimensions()
  const height = useFooterBandHeight()
  const labelTop = getFooterLabelTop(width, useTabletScaleHeight())
  const activeHandle = handles.findLast(({ gesture, onPress }) => gesture || onPress)
  return (
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(pointerEvents === 'none')}
      style={[styles.band, { height }, style]}
    >
      <BrimoFooterWave {...wave} width={width} height={height} />
      {handles.map((handle) => (
        <FooterHandle
          key={handle.key}
          handle={handle}
          labelTop={labelTop}
          isForScreenReader={handle === handles.at(-1) && handle !== activeHandle}
        />
      ))}
      {activeHandle && <FooterSurface handle={activeHandle} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  // This is not clipped, because the wave is higher than the footer.
  band: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 5 },
})
