import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg'
import { AppText } from '@/design/AppText'
import { colors, spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'

type Props = {
  body: string
  title: string
  /** The caller's entrance. */
  animatedStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  /** In place of the block's own position. */
  containerStyle?: StyleProp<AnimatedStyle<ViewStyle>>
}

/** "Congrats Ana", and what for. */
export function CongratsBlock({ body, title, animatedStyle, containerStyle }: Props) {
  return (
    <Animated.View style={[styles.block, containerStyle, animatedStyle]}>
      <Calm />
      <AppText variant="bodyLabelL" style={styles.body}>
        {body}
      </AppText>
      <AppText role="heading" variant="headingXl" style={styles.title}>
        {title}
      </AppText>
    </Animated.View>
  )
}

/** Keeps confetti out of the words, without an edge that could be seen. */
function Calm() {
  return (
    <Svg style={styles.calm}>
      <Defs>
        <RadialGradient id="calm" cx="50%" cy="50%" r="50%">
          <Stop offset="0.7" stopColor={colors.background.accent} />
          <Stop offset="1" stopColor={colors.background.accent} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Rect width="100%" height="100%" fill="url(#calm)" />
    </Svg>
  )
}

const styles = StyleSheet.create({
  block: {
    position: 'absolute',
    top: '50%',
    left: 24,
    right: 24,
    marginTop: spacing[64],
    alignItems: 'center',
    gap: spacing[8],
    zIndex: 6,
    pointerEvents: 'none',
  },
  calm: { position: 'absolute', width: '116%', height: '160%', top: '-30%' },
  body: { color: colors.content.inverse, textAlign: 'center' },
  title: { color: colors.content.inverse, textAlign: 'center', width: isTablet ? TABLET_COMPACT_WIDTH : 320 },
})
