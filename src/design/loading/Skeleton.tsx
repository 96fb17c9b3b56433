import { createContext, type ReactNode, use, useState } from 'react'
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'
import { primitive, radius } from '../tokens'

const HALF_PULSE_MS = 800
const pulse = { from: { opacity: 1 }, to: { opacity: 0.35 } }

/** Time at which the surrounding group began to pulse. */
const GroupStart = createContext<number | null>(null)

type SkeletonGroupProps = { children: ReactNode; style?: StyleProp<ViewStyle> }

/** Makes all `SkeletonBar`s inside it pulse at the same time, even if some are added later. */
export function SkeletonGroup({ children, style }: SkeletonGroupProps) {
  const [start] = useState(() => performance.now())
  return (
    <GroupStart value={start}>
      <View style={style}>{children}</View>
    </GroupStart>
  )
}

type SkeletonBarProps = {
  width?: DimensionValue
  height?: number
  borderRadius?: number
  flex?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

/** A pulsing bar that is shown in the position of loading content. */
export function SkeletonBar({
  width,
  height,
  borderRadius = radius.small,
  flex,
  color = primitive.cream[300],
  style,
}: SkeletonBarProps) {
  const groupStart = use(GroupStart)
  const [delay] = useState(() => (groupStart === null ? 0 : groupStart - performance.now()))
  const reducedMotion = useReducedMotion()
  return (
    <Animated.View
      style={[
        { width, height, borderRadius, flex, backgroundColor: color },
        !reducedMotion && {
          animationName: pulse,
          animationDuration: HALF_PULSE_MS,
          animationDelay: delay,
          animationDirection: 'alternate',
          animationIterationCount: 'infinite',
          animationTimingFunction: 'ease-in-out',
        },
        style,
      ]}
    />
  )
}
