/*
 * Animates a circle with CSS keyframes that run without state or effects. The outer view has a
 * fixed size, so the pulse does not move its surroundings.
 */
import { View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'

const LARGEST_SCALE = 1.2

/** Shows that the learner has to wait, for example until a recording can start. */
export function PulsingCircle({ color, containerSize }: { color: string; containerSize: number }) {
  // The circle fills the container at its largest: 120 / 1.2 gives 100, which grows back to 120.
  const size = containerSize / LARGEST_SCALE
  return (
    <View style={{ width: containerSize, height: containerSize, alignItems: 'center', justifyContent: 'center' }}>
      <Animated.View
        style={[styles.pulse, { width: size, height: size, borderRadius: size / 2, backgroundColor: color }]}
      />
    </View>
  )
}

/**
 * `alternate` plays the keyframes backwards every second time, which avoids a jump at the end.
 */
const styles = css.create({
  pulse: {
    animationName: {
      from: { transform: [{ scale: 1 }], opacity: 0.5 },
      to: { transform: [{ scale: LARGEST_SCALE }], opacity: 0.3 },
    },
    animationDuration: 400,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
})
