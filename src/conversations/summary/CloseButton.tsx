/*
 * Shows a round close button in the top right corner, which springs into view once and then stays.
 * A parent can tie its appearance to an animation through `progress`. Without that value, the
 * first run of the reaction already starts the spring. `visibleProgress` then drives both opacity
 * and scale.
 */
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
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { colors, grid, radius } from '@/design/tokens'

const APPEAR_PROGRESS = 0.9
/**
 * With a damping ratio below 1, the scale swings a little past 1 before it settles.
 */
const SPRING = { duration: 600, dampingRatio: 0.5 }

type Props = {
  /** The button appears when this value is almost 1. Default: at once. */
  progress?: SharedValue<number>
  onPress: () => void
}

export function CloseButton({ progress, onPress }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const visibleProgress = useSharedValue(0)
  // The spring starts only when the condition changes from false to true, so further frames above
  // 0.9 don't restart it. Nothing sets the value back to 0, so the button stays if `progress`
  // falls again.
  useAnimatedReaction(
    () => !progress || progress.get() >= APPEAR_PROGRESS,
    (mustAppear, before) => {
      if (mustAppear && !before) visibleProgress.set(withSpring(1, SPRING))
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
