import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'
import { useTitleVariant } from '@/design/text/useTitleVariant'
import { colors, spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'

type Props = {
  /** The short first line. */
  greeting: string
  title: string
  /** Animates the block when it appears. */
  animatedStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  /** Replaces the block's own position. */
  containerStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  overConfetti?: boolean
}

/** A congratulation such as "Congrats Ana", with a title below it. */
export function CongratsBlock({ greeting, title, animatedStyle, containerStyle, overConfetti }: Props) {
  return (
    <Animated.View style={[styles.block, containerStyle, animatedStyle]}>
      {overConfetti && <View style={styles.calm} />}
      <AppText variant="bodyLabelL" style={styles.greeting}>
        {greeting}
      </AppText>
      <AppText role="heading" variant={useTitleVariant(title)} style={styles.title}>
        {title}
      </AppText>
    </Animated.View>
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
  /** Keeps confetti away from the text. Its shadow hides its edges. */
  calm: {
    position: 'absolute',
    inset: spacing[8],
    borderRadius: spacing[40],
    backgroundColor: colors.background.accent,
    boxShadow: `0 0 20px 16px ${colors.background.accent}`,
  },
  greeting: { color: colors.content.inverse, textAlign: 'center' },
  title: {
    color: colors.content.inverse,
    textAlign: 'center',
    width: isTablet ? TABLET_COMPACT_WIDTH : 320,
    maxWidth: '100%',
  },
})
