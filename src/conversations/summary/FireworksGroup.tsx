import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { layoutStyles } from '@/design/tokens'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'

type HolderStyle = StyleProp<AnimatedStyle<ViewStyle>>
type Props = { topLeftStyle: HolderStyle; bottomRightStyle: HolderStyle }

/** Two fireworks for dark backgrounds. The parent sets their position and opacity. */
export function FireworksGroup({ topLeftStyle, bottomRightStyle }: Props) {
  return [topLeftStyle, bottomRightStyle].map((style, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: there are always two
    <Animated.View key={index} pointerEvents="none" style={style}>
      <AnimationView file={animations.fireworks} style={layoutStyles.flex1} />
    </Animated.View>
  ))
}
