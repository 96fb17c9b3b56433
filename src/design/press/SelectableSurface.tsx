/*
 * Draws an option row that acts as a checkbox, with a shadow and a check mark while it is
 * selected. A press gives a haptic and calls the parent, but changes no selection here. When
 * `selected` then changes, `useSelection` animates two shared values, one for the shadow and one
 * for the stroke of the check mark. An accessory lies over the row as its sibling, above an empty
 * spacer that keeps its place free.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { type HapticImpact, triggerHaptic } from '@/platform/touch/haptics'
import { Pressable } from '@/platform/touch/Pressable'
import { disabledFade } from '../motion/disabledFade'
import { colors, primitive, radius, spacing } from '../tokens'
import { usePressSpring } from './usePressSpring'

const PRESS_SCALE = 0.97
const SELECTION_SPRING = { mass: 0.7, damping: 14, stiffness: 180 }
const BASE_SHADOW_OPACITY = 0.1
const CHECK_PATH = 'M 5 11.5 L 9.75 16.25 L 19.5 6.5'
/**
 * Must match `CHECK_PATH`: its two strokes are about 6.7 and 13.8 long. A dash of this length
 * covers the whole path, and shifting it by the same length hides the path.
 */
const CHECK_PATH_LENGTH = 20.5
const CHECK_SIZE = 24
/**
 * Only the spacer has this width. A wider accessory would grow to the left, over the row's
 * content.
 */
const ACCESSORY_SIZE = 20

type SelectableSurfaceProps = {
  selected?: boolean
  onPress?: () => void
  children?: ReactNode
  /**
   * A button of `ACCESSORY_SIZE` before the check mark. It is not a child of the checkbox, because VoiceOver can't
   * reach buttons inside another control.
   */
  accessory?: ReactNode
  /** Background while the row is not selected. */
  surface?: 'overlay' | 'subtle'
  haptic?: HapticImpact
  density?: 'comfortable' | 'compact'
  disabled?: boolean
}

/** A row in a list of options. The parent controls `selected`. */
export function SelectableSurface({
  selected = false,
  onPress,
  children,
  accessory,
  surface = 'overlay',
  haptic = 'light',
  density = 'comfortable',
  disabled = false,
}: SelectableSurfaceProps) {
  const { press, pressHandlers } = usePressSpring()
  const { lift, check } = useSelection(selected)
  const motionStyle = useAnimatedStyle(() => {
    // The shadow needs a row that is selected and not pressed: its opacity is 0.1 at rest, 0.05
    // when half pressed and 0 when fully pressed. `toFixed` keeps tiny values out of exponent
    // notation in the string below.
    const shadow = BASE_SHADOW_OPACITY * lift.get() * (1 - press.get())
    return {
      transform: [{ scale: 1 + (PRESS_SCALE - 1) * press.get() }],
      boxShadow: `0px 8px 25px rgba(0, 0, 0, ${shadow.toFixed(4)})`,
    }
  })
  const row = (
    <Pressable
      role="checkbox"
      aria-checked={selected}
      disabled={disabled}
      {...pressHandlers}
      onPress={() => {
        triggerHaptic(haptic)
        onPress?.()
      }}
    >
      <Animated.View
        style={[
          styles.row,
          styles[density],
          selected ? styles.selected : styles[surface],
          disabledFade(disabled),
          motionStyle,
        ]}
      >
        {children}
        {accessory && <View style={styles.accessorySpace} />}
        <CheckMark progress={check} />
      </Animated.View>
    </Pressable>
  )
  if (!accessory) return row
  return (
    <View>
      {row}
      <View style={styles.accessory}>{accessory}</View>
    </View>
  )
}

/**
 * Returns the progress of the row's shadow and of its check mark. They animate only when `selected` changes, not on
 * mount.
 */
function useSelection(selected: boolean) {
  // Both values start at their end state, so a row that is mounted as selected shows its shadow
  // and check mark at once.
  const lift = useSharedValue(selected ? 1 : 0)
  const check = useSharedValue(selected ? 1 : 0)
  const previouslySelected = useRef(selected)
  useEffect(() => {
    // Skips the run on mount, when the ref already holds the current value.
    if (previouslySelected.current === selected) return
    previouslySelected.current = selected
    if (selected) {
      lift.set(withSpring(1, SELECTION_SPRING))
      // A spring could overshoot 1 here, and the negative dash offset would then cut off the start
      // of the check mark.
      check.set(withTiming(1, { duration: 260, easing: Easing.out(Easing.cubic) }))
    } else {
      lift.set(withTiming(0, { duration: 180, easing: Easing.out(Easing.quad) }))
      check.set(withTiming(0, { duration: 120, easing: Easing.in(Easing.quad) }))
    }
  }, [selected, lift, check])
  return { lift, check }
}

const AnimatedPath = Animated.createAnimatedComponent(Path)

function CheckMark({ progress }: { progress: SharedValue<number> }) {
  // Draws the mark from its start: at a progress of 0.5 the offset is 10.25, so half of the path
  // is visible.
  const pathProps = useAnimatedProps(() => ({
    strokeDashoffset: CHECK_PATH_LENGTH * (1 - progress.get()),
    // Hide an empty check mark, because its round ends would still be visible as a dot.
    opacity: progress.get() === 0 ? 0 : 1,
  }))
  return (
    <Svg width={CHECK_SIZE} height={CHECK_SIZE} viewBox="0 0 24 24" fill="none">
      <AnimatedPath
        animatedProps={pathProps}
        d={CHECK_PATH}
        stroke={primitive.brand.blue}
        strokeWidth={2.5}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeDasharray={CHECK_PATH_LENGTH}
      />
    </Svg>
  )
}

const PADDING = spacing[24]
const GAP = spacing[16]

/**
 * The `right` of `accessory` adds up the padding, the check mark and one gap, which is where
 * `accessorySpace` lies in the row. A change to the order or the gaps of the row must therefore
 * change both. `box-none` lets touches above and below the accessory reach the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GAP,
    paddingHorizontal: PADDING,
    borderRadius: radius.small,
  },
  comfortable: { paddingVertical: spacing[16] },
  compact: { paddingVertical: 12 },
  selected: { backgroundColor: colors.background.default },
  overlay: { backgroundColor: colors.surfaces.overlay },
  subtle: { backgroundColor: colors.background.subtle },
  accessorySpace: { width: ACCESSORY_SIZE },
  accessory: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: PADDING + CHECK_SIZE + GAP,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
})
