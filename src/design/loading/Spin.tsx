import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'

type SpinProps = { size: number; duration: number; children: ReactNode }

/** Rotates its content endlessly. It uses a CSS animation, which stays smooth while the JavaScript thread is busy. */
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
