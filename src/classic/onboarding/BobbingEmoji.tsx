import Animated, { css } from 'react-native-reanimated'
import { StyledText } from '../controls/StyledText'

type BobbingEmojiProps = {
  emoji: string
  /** Milliseconds for one movement, up or down. */
  duration?: number
  distance?: number
  size?: number
}

/** An emoji that moves up and down to attract attention. */
export function BobbingEmoji({ emoji, duration = 500, distance = 8, size = 20 }: BobbingEmojiProps) {
  const bobbing = {
    animationName: { from: { transform: [{ translateY: 0 }] }, to: { transform: [{ translateY: -distance }] } },
    animationDuration: duration,
  }
  return (
    <Animated.View aria-hidden style={[styles.bobbing, bobbing]}>
      <StyledText style={{ fontSize: size }}>{emoji}</StyledText>
    </Animated.View>
  )
}

const styles = css.create({
  bobbing: {
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
})
