import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { layoutStyles } from '@/design/tokens'
import { AnimationView } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'

type HolderStyle = StyleProp<AnimatedStyle<ViewStyle>>
type Props = { topLeftStyle: HolderStyle; bottomRightStyle: HolderStyle }

/** Two fireworks at once, for dark backgrounds. Their owner places and fades them. */
export function FireworksGroup({ topLeftStyle, bottomRightStyle }: Props) {
  return [topLeftStyle, bottomRightStyle].map((style, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: always the same two
    <Animated.View key={index} pointerEvents="none" style={style}>
      <AnimationView file={animations.fireworks} style={layoutStyles.flex1} />
    </Animated.View>
  ))
}
