/*
 * Places a bobbing yellow hexagon in the middle of a square and scatters stars around it. The
 * stars run their own cycles, and the start delays set here keep them out of step.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { HexagonEmoji } from './HexagonEmoji'
import { STAR_RING, Star } from './Star'

/**
 * The sizes also serve as React keys, so they must differ. The delays come out as 0, about 667 and
 * about 1333 ms, which spreads the stars over a cycle of 2000 ms.
 */
const STAR_SIZES = [18, 14, 16]

/** The emoji of a completed objective. It moves up and down among twinkling stars. */
export function ObjectiveCompletionBadge({ emoji }: { emoji: string }) {
  return (
    <View style={styles.sky}>
      <Animated.View style={motion.bobbing}>
        <HexagonEmoji emoji={emoji} color={classicColors.yellow} />
      </Animated.View>
      {STAR_SIZES.map((size, index) => (
        <Star key={size} size={scaledFontSize(size)} delay={(index * 2000) / STAR_SIZES.length} />
      ))}
    </View>
  )
}

const motion = css.create({
  bobbing: {
    animationName: { to: { transform: [{ translateY: -scaledFontSize(5) }] } },
    animationDuration: 1800,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
})

/**
 * A star's middle can lie `outer` away from the centre. The extra 10 on each side, before scaling,
 * leaves room for half of the largest star, which is 9.
 */
const SKY = 2 * STAR_RING.outer + scaledFontSize(20)

const styles = StyleSheet.create({
  sky: { width: SKY, height: SKY, alignItems: 'center', justifyContent: 'center' },
})
