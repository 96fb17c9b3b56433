/*
 * Runs a repeating twinkle as a loop between React state and an animation. A state update picks a
 * place, the effect grows and shrinks the star there, and the end of the shrinking sets the next
 * state. The star changes its place while its scale is 0, so the jump isn't seen.
 */
import { useEffect, useState } from 'react'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { scheduleOnRN } from 'react-native-worklets'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'

/** Smallest and largest distance of the stars from the middle. */
export const STAR_RING = { inner: scaledFontSize(50), outer: scaledFontSize(95) }

const GROW = { duration: 1000, easing: Easing.out(Easing.ease) }
const SHRINK = { duration: 1000, easing: Easing.in(Easing.ease) }

/** A star that grows and shrinks, each time at a new random position. `delay`: wait before the first time, in ms. */
export function Star({ size, delay }: { size: number; delay: number }) {
  const [{ place, waitMs }, setTwinkle] = useState(() => ({ place: randomPlace(), waitMs: delay }))
  const scale = useSharedValue(0)
  // `randomPlace` returns a new object, so the effect runs again for each move even though
  // `waitMs` stays 0 after the first one.
  useEffect(() => {
    const move = () => setTwinkle({ place: randomPlace(), waitMs: 0 })
    // The callback runs on the UI thread, while React state must be set on the React Native one. A
    // cancelled animation reports `finished` as false and starts no further round.
    const shrink = withTiming(0, SHRINK, (finished) => {
      if (finished) scheduleOnRN(move)
    })
    scale.set(withDelay(waitMs, withSequence(withTiming(1, GROW), shrink)))
  }, [place, waitMs, scale])
  const { x, y } = place
  const twinkle = useAnimatedStyle(() => ({
    transform: [{ translateX: x }, { translateY: y }, { scale: scale.get() }],
  }))
  return (
    <Animated.View style={[{ position: 'absolute' }, twinkle]}>
      <Svg width={size} height={size} viewBox="0 0 20 20">
        <Path
          d="M10 0C11 6.5 13.5 9 20 10C13.5 11 11 13.5 10 20C9 13.5 6.5 11 0 10C6.5 9 9 6.5 10 0Z"
          fill={classicColors.yellow}
        />
      </Svg>
    </Animated.View>
  )
}

function randomPlace() {
  const angle = Math.random() * 2 * Math.PI
  // A random value of 0.5 gives a distance halfway between the two radii. No star comes closer
  // than `inner`, which keeps the middle free for the emoji.
  const distance = STAR_RING.inner + Math.random() * (STAR_RING.outer - STAR_RING.inner)
  return { x: distance * Math.cos(angle), y: distance * Math.sin(angle) }
}
