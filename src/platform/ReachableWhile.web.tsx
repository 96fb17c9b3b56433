import { useRef } from 'react'
import Animated, { useAnimatedReaction } from 'react-native-reanimated'
import type { ReachableProps } from './ReachableWhile'
import type { DrawnView } from './viewCapture'

/** Inert means out of reach for fingers, the Tab key and screen readers. What is on its way out can still be seen. */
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
