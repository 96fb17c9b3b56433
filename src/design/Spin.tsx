import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'

type SpinProps = { size: number; duration: number; children: ReactNode }

/**
 * Turns its content without end. The system runs the animation, so it goes on
 * smoothly while the app is busy, which is just when a loader is seen.
 */
export function Spin({ size, duration, children }: SpinProps) {
  return (
    <Animated.View
      style={{
        width: size,
        height: size,
        animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
        animationDuration: duration,
        animationTimingFunction: 'linear',
        animationIterationCount: 'infinite',
      }}
    >
      {children}
    </Animated.View>
  )
}
