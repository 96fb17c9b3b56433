import { StyleSheet } from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, grid, radius } from '@/design/tokens'

const THRESHOLD = 0.9
const SPRING = { duration: 600, dampingRatio: 0.5 }

/** A close button that appears when `exit` is almost 1. */
export function CloseButton({ exit, onPress }: { exit: SharedValue<number>; onPress: () => void }) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const visibleProgress = useSharedValue(0)
  useAnimatedReaction(
    () => exit.get() >= THRESHOLD,
    (near, before) => {
      if (near && !before) visibleProgress.set(withSpring(1, SPRING))
    },
  )
  const style = useAnimatedStyle(() => ({
    opacity: visibleProgress.get(),
    transform: [{ scale: visibleProgress.get() }],
  }))
  return (
    <Animated.View style={[styles.place, { top: insets.top + 8 }, style]}>
      <PressableFeedback aria-label={t('accessibility.close')} hitSlop={12} onPress={onPress} style={styles.circle}>
        <Icon name="close" size={20} color={colors.content.inverse} />
      </PressableFeedback>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: grid.margin },
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
})
