import { StyleSheet } from 'react-native'
import { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { ramp } from '@/design/motion/progress'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { colors, radius, spacing } from '@/design/tokens'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { BUTTON_SIZE } from '@/shell-canvas/geometry/layout'
import { titleMiddle } from '@/shell-canvas/geometry/targets'
import { useContentColumn } from './useContentColumn'

/** Distance by which the buttons slide in from the sides. */
const SLIDE = 56

/** Distance by which the buttons extend beyond the column, and their colours. */
const LOOKS = {
  history: { outdent: 8, background: 'rgba(255, 255, 255, 0.14)', icon: colors.content.inverse },
  chapter: { outdent: 0, background: colors.surfaces.overlay, icon: colors.content.primary },
}

type Props = {
  view: keyof typeof LOOKS
  /** How far the view is open, from 0 to 1. */
  progress: SharedValue<number>
  /** Progress of the view that opens in front of this one. */
  coverProgress?: SharedValue<number>
  scroll: SharedValue<number>
  onBack: () => void
  /** The button on the right. */
  action?: { icon: IconName; label: string; onPress: () => void }
}

/** The round buttons beside the title of the History view or of a chapter. They scroll with the title. */
export function CornerButtons({ view, progress, coverProgress, scroll, onBack, action }: Props) {
  const { t } = useLocalization()
  const safeTop = useSafeAreaInsets().top
  const column = useContentColumn()
  const { outdent, background, icon: color } = LOOKS[view]
  const top = view === 'history' ? titleMiddle(safeTop) - BUTTON_SIZE / 2 : safeTop

  const shown = useDerivedValue(() => progress.get() > 0.5 && (coverProgress?.get() ?? 0) < 0.5)
  const scrolling = useAnimatedStyle(() => ({
    opacity: ramp(progress.get(), 0, 0.3) * (1 - ramp(coverProgress?.get() ?? 0, 0, 0.3)),
    transform: [{ translateY: -scroll.get() }],
  }))
  const slidingLeft = useAnimatedStyle(() => ({ transform: [{ translateX: -SLIDE * (1 - progress.get()) }] }))
  const slidingRight = useAnimatedStyle(() => ({ transform: [{ translateX: SLIDE * (1 - progress.get()) }] }))
  const look = [styles.button, { backgroundColor: background }]
  return (
    <ReachableWhile
      shown={shown}
      style={[styles.row, { top, left: column.left - outdent, width: column.width + 2 * outdent }, scrolling]}
    >
      <PressableFeedback aria-label={t('common.back')} hitSlop={8} onPress={onBack} style={[look, slidingLeft]}>
        <Icon name="chevronLeft" color={color} />
      </PressableFeedback>
      {action && (
        <PressableFeedback aria-label={action.label} hitSlop={8} onPress={action.onPress} style={[look, slidingRight]}>
          <Icon name={action.icon} color={color} />
        </PressableFeedback>
      )}
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE, padding: spacing[8], borderRadius: radius.full },
})
