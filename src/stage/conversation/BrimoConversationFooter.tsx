import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { useTabletScaleHeight } from '@/design/type'
import { BrimoFooterWave, type FooterWaveProps } from './BrimoFooterWave'
import { FooterHandle } from './footer/FooterHandle'
import { getFooterLabelTop, useFooterBandHeight } from './footerMetrics'
import type { StageGesture, TurnHandle } from './turnHandles'

/** What a conversation surface shows at the bottom of the window. */
export type ConversationFooterSpec = {
  width: number
  /** Stacked in the band, later ones on top. */
  handles?: TurnHandle[]
  wave?: FooterWaveProps
  /** Over the whole band, in place of the handles' own. */
  gesture?: StageGesture
  /** "none": the footer takes no touches. */
  pointerEvents?: 'none' | 'box-none'
  style?: StyleProp<AnimatedStyle<ViewStyle>>
}

export function BrimoConversationFooter({ footer }: { footer: ConversationFooterSpec }) {
  const { width, handles = [], wave, gesture, style } = footer
  const height = useFooterBandHeight()
  const labelTop = getFooterLabelTop(width, useTabletScaleHeight())
  const touchable = footer.pointerEvents !== 'none'

  const band = (
    <Animated.View
      pointerEvents={touchable ? (gesture ? 'auto' : 'box-none') : 'none'}
      style={[styles.band, { height }, style]}
    >
      <BrimoFooterWave width={width} height={height} state="neutral" text="" {...wave} />
      {handles.map((handle) => (
        <FooterHandle key={handle.key} handle={handle} labelTop={labelTop} touchable={touchable && !gesture} />
      ))}
    </Animated.View>
  )
  return gesture ? <GestureDetector gesture={gesture}>{band}</GestureDetector> : band
}

const styles = StyleSheet.create({
  // Not clipped: the wave rises above the band.
  band: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 5 },
})
