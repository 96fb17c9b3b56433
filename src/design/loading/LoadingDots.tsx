/*
 * Draws a row of dots that share one endless CSS animation and differ only in when it starts.
 */
import { View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'

const BLACK = '#1B1B1B'
/**
 * Time in milliseconds for growing or for shrinking. The animation alternates, so a full cycle
 * takes 1000.
 */
const HALF_CYCLE = 500
/**
 * Each delay applies once, before the first cycle, so the dots stay 200 ms apart. The values are
 * also the React keys and must differ.
 */
const DELAYS = [0, 200, 400]

type LoadingDotsProps = { size?: number; color?: string }

/** Three dots that grow and shrink one after the other. */
export function LoadingDots({ size = 10, color = BLACK }: LoadingDotsProps) {
  return (
    <View style={styles.row}>
      {DELAYS.map((delay) => (
        <Animated.View
          key={delay}
          style={[styles.dot, { width: size, height: size, backgroundColor: color, animationDelay: delay }]}
        />
      ))}
    </View>
  )
}

const styles = css.create({
  row: { flexDirection: 'row' },
  dot: {
    borderRadius: 5,
    marginHorizontal: 5,
    // Hides the dot until its animation starts.
    transform: [{ scale: 0 }],
    animationName: { from: { transform: [{ scale: 0 }] }, to: { transform: [{ scale: 1 }] } },
    animationDuration: HALF_CYCLE,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
})
