/*
 * Draws two circles and a route between them, which can appear gradually. An effect moves the
 * shared value `progress` to 1, and the animated props turn it into a dash offset, so the line
 * grows without rendering the component again.
 */
import { type ComponentProps, useEffect } from 'react'
import Animated, { Easing, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated'
import Svg, { Circle, Path } from 'react-native-svg'
import { scheduleOnRN } from 'react-native-worklets'
import { classicColors } from '../colors'

const ROUTE = 'M5.889 13.079H11.449A2.29 2.29 0 0 0 11.449 8.499H4.253A2.29 2.29 0 0 1 4.253 3.92H9.814'
/**
 * Serves as both dash length and largest offset, in units of the view box. It has to follow the
 * length of `ROUTE` if that path changes.
 */
const ROUTE_LENGTH = 32
const DRAW_DURATION = 500

const AnimatedPath = Animated.createAnimatedComponent(Path)

type PlanIconProps = ComponentProps<typeof Svg> & {
  color?: string
  /** Animates the line between the two circles as if it were being drawn. */
  animated?: boolean
  onAnimationFinish?: () => void
}

/** Two circles connected by a winding line. */
export function PlanIcon({
  color = classicColors.black,
  animated = false,
  onAnimationFinish,
  ...props
}: PlanIconProps) {
  // Without animation it starts at 1, so the line is there from the first frame.
  const progress = useSharedValue(animated ? 0 : 1)
  useEffect(() => {
    if (!animated) {
      progress.set(1)
      return
    }
    progress.set(
      withTiming(1, { duration: DRAW_DURATION, easing: Easing.linear }, (finished) => {
        // `finished` is false when the animation is cancelled, for example by unmounting, and then
        // the callback isn't called. This code runs on the UI thread, so the callback must be
        // scheduled on the React Native thread.
        if (finished && onAnimationFinish) scheduleOnRN(onAnimationFinish)
      }),
    )
    // `onAnimationFinish` is no dependency: a new callback must not restart the animation.
  }, [animated, progress])
  // The offset falls from 32 to 0. At progress 0.5 it is 16, which shows about the first half of
  // the line.
  const routeProps = useAnimatedProps(() => ({ strokeDashoffset: ROUTE_LENGTH * (1 - progress.get()) }))
  const strokeProps = { stroke: color, strokeWidth: 1.3, strokeLinecap: 'round', strokeLinejoin: 'round' } as const
  return (
    <Svg {...props} viewBox="0 0 16 16" fill="none">
      <Circle cx={3.926} cy={13.08} r={1.963} {...strokeProps} />
      <Circle cx={11.776} cy={3.92} r={1.963} {...strokeProps} />
      <AnimatedPath animatedProps={routeProps} d={ROUTE} strokeDasharray={ROUTE_LENGTH} {...strokeProps} />
    </Svg>
  )
}
