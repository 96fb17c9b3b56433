import { useRef } from 'react'
import Animated, { useAnimatedReaction } from 'react-native-reanimated'
import type { DrawnView } from '../drawing/viewCapture'
import type { ReachableProps } from './ReachableWhile'

/**
 * While `shown` is false, `inert` keeps touches, the Tab key and screen readers from the children. They stay visible,
 * so that they can be animated out.
 */
export function ReachableWhile({ shown, style, children }: ReachableProps) {
  const area = useRef<DrawnView>(null)
  useAnimatedReaction(
    () => shown.get(),
    (reachable) => {
      const element = area.current as unknown as HTMLElement | null
      if (!element) return
      element.inert = !reachable
      element.ariaHidden = reachable ? null : 'true'
    },
  )
  return (
    <Animated.View ref={area} pointerEvents="box-none" style={style}>
      {children}
    </Animated.View>
  )
}
