/*
 * Shows a small emoji that a looping Reanimated CSS animation lifts and lowers, without React
 * state or timers.
 */
import Animated, { css } from 'react-native-reanimated'
import { StyledText } from '../controls/StyledText'

/** An emoji that moves up and down to attract attention. */
export function BobbingEmoji({ emoji }: { emoji: string }) {
  return (
    <Animated.View aria-hidden style={styles.bobbing}>
      <StyledText style={{ fontSize: 20 }}>{emoji}</StyledText>
    </Animated.View>
  )
}

/**
 * `alternate` plays every second run backwards, so the emoji rises 8 points in 500 ms and sinks
 * back in the next 500, instead of jumping down.
 */
const styles = css.create({
  bobbing: {
    animationName: { from: { transform: [{ translateY: 0 }] }, to: { transform: [{ translateY: -8 }] } },
    animationDuration: 500,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
})
