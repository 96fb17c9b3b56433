/*
 * Draws a text button with an optional icon, which scales with the press and triggers a haptic.
 * The pressable takes the touches, while an animated view inside it carries the size, color, fade
 * and scale. With `flipProgress`, two labels lie on top of each other and the caller's shared
 * value moves between them without a render in every frame. Otherwise a single label takes part in
 * the normal layout.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { triggerHaptic } from '@/platform/touch/haptics'
import { Pressable } from '@/platform/touch/Pressable'
import { disabledFade } from '../motion/disabledFade'
import { useIsPast } from '../motion/useIsPast'
import { AppText } from '../text/AppText'
import { colors, primitive, radius, spacing } from '../tokens'
import { usePressSpring } from './usePressSpring'

const PRESS_SCALE = 0.96
const FLIP_TRANSLATE_Y = 16

/**
 * Pairs each background with the color of the text on it. `ButtonVariant` is derived from the
 * keys, so a new entry extends the type too.
 */
const VARIANTS = {
  primary: { background: primitive.brand.blue, label: colors.content.inverse },
  secondary: { background: colors.surfaces.default, label: primitive.brand.blue },
  cream100: { background: primitive.cream[100], label: primitive.brand.blue },
  blue100: { background: primitive.blues[100], label: colors.content.accent },
  blue500: { background: primitive.blues[500], label: colors.content.inverse },
  pink100: { background: colors.surfaces.error, label: colors.content.pink },
}

export type ButtonVariant = keyof typeof VARIANTS
export type ButtonSize = 'small' | 'medium' | 'large'

export type ButtonProps = {
  children?: string
  size?: ButtonSize
  variant?: ButtonVariant
  icon?: ReactNode
  onPress?: () => void
  disabled?: boolean
  style?: StyleProp<AnimatedStyle<ViewStyle>>
  containerStyle?: StyleProp<ViewStyle>
  /** From 0 to 1: animates the label and icon to `flipChildren` and `flipIcon`. The button then needs a fixed size. */
  flipProgress?: SharedValue<number>
  flipChildren?: string
  flipIcon?: ReactNode
}

export function Button({
  children,
  size = 'medium',
  variant = 'primary',
  icon,
  onPress,
  disabled = false,
  style,
  containerStyle,
  flipProgress,
  flipChildren,
  flipIcon,
}: ButtonProps) {
  const { press, pressHandlers } = usePressSpring()
  // Maps `press` to a scale: 0 gives 1, 0.5 gives 0.98 and 1 gives 0.96.
  const pressStyle = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + (PRESS_SCALE - 1) * press.get() }],
  }))
  // A `flipIcon` counts only together with `flipProgress`, because it is not drawn otherwise.
  const hasIcon = Boolean(icon || (flipProgress && flipIcon))
  // The order of the styles matters: the fade and the press style come after `style`, so a plain
  // `opacity` or `transform` passed there is overridden.
  return (
    <Pressable
      role="button"
      disabled={disabled}
      {...pressHandlers}
      onPress={() => {
        triggerHaptic('medium')
        onPress?.()
      }}
      // The browser's focus ring follows this radius.
      style={[{ borderRadius: SIZES[size].borderRadius }, containerStyle]}
    >
      <Animated.View style={[surfaceStyle(size, variant, hasIcon), style, disabledFade(disabled), pressStyle]}>
        {flipProgress ? (
          <FlippingLabel
            progress={flipProgress}
            first={<Label icon={icon} text={children} variant={variant} />}
            second={<Label icon={flipIcon} text={flipChildren} variant={variant} />}
          />
        ) : (
          <Label icon={icon} text={children} variant={variant} />
        )}
      </Animated.View>
    </Pressable>
  )
}

/**
 * The button does not tint its `icon`, so a caller can use this to give the icon the color of the
 * text.
 */
export function getButtonTextColor(variant: ButtonVariant = 'primary') {
  return VARIANTS[variant].label
}

type LabelProps = { icon: ReactNode; text: string | undefined; variant: ButtonVariant }

/**
 * Returns a fragment, so that the icon and the text become direct items of the row around them,
 * and its `gap` applies between them.
 */
function Label({ icon, text, variant }: LabelProps) {
  return (
    <>
      {icon}
      <AppText variant="bodyLabelL" adjustsFontSizeToFit style={[styles.label, { color: getButtonTextColor(variant) }]}>
        {text}
      </AppText>
    </>
  )
}

type FlippingLabelProps = { progress: SharedValue<number>; first: ReactNode; second: ReactNode }

/** Moves the first label up and out until `progress` is 0.5, and then the second label in from below. */
function FlippingLabel({ progress, first, second }: FlippingLabelProps) {
  // Switches at 0.5, the point where both labels are fully transparent, and decides which one is
  // hidden from screen readers.
  const hasFlipped = useIsPast(progress, 0.5)
  const firstStyle = useAnimatedStyle(() => {
    // Uses the first half of the progress: at 0.25 the label is half transparent and 8 above its
    // place. From 0.5 on, the clamp keeps it invisible.
    const exitProgress = interpolate(progress.get(), [0, 0.5], [0, 1], 'clamp')
    return { opacity: 1 - exitProgress, transform: [{ translateY: -FLIP_TRANSLATE_Y * exitProgress }] }
  })
  const secondStyle = useAnimatedStyle(() => {
    // Uses the second half: at 0.75 the label is half opaque and still 8 below its place.
    const entryProgress = interpolate(progress.get(), [0.5, 1], [0, 1], 'clamp')
    return { opacity: entryProgress, transform: [{ translateY: FLIP_TRANSLATE_Y * (1 - entryProgress) }] }
  })
  return (
    <>
      <Animated.View aria-hidden={hasFlipped} style={[styles.flipLayer, firstStyle]}>
        {first}
      </Animated.View>
      <Animated.View aria-hidden={!hasFlipped} style={[styles.flipLayer, secondStyle]}>
        {second}
      </Animated.View>
    </>
  )
}

const SIZES = {
  small: { height: 56, borderRadius: radius.full },
  medium: { height: spacing[64], borderRadius: radius.large },
  large: { height: spacing[64], borderRadius: radius.large },
}

function sidePadding(size: ButtonSize, variant: ButtonVariant, hasIcon: boolean) {
  if (size === 'small') return spacing[24]
  // An icon narrows the padding only for medium buttons, and not for two of the variants. For
  // example, a medium `primary` button with an icon gets `spacing[24]`, but `cream100` gets
  // `spacing[40]`.
  const narrow = size === 'medium' && hasIcon && variant !== 'cream100' && variant !== 'blue500'
  return narrow ? spacing[24] : spacing[40]
}

const surfaceStyle = (size: ButtonSize, variant: ButtonVariant, hasIcon: boolean): ViewStyle => ({
  ...SIZES[size],
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: VARIANTS[variant].background,
  paddingHorizontal: sidePadding(size, variant, hasIcon),
  gap: hasIcon ? spacing[8] : undefined,
})

/**
 * The flip layers are absolute, so they add nothing to the button's width and ignore its side
 * padding. They repeat the row layout and the gap because their labels are no longer direct
 * children of the surface.
 */
const styles = StyleSheet.create({
  label: { flexShrink: 1, minWidth: 0, textAlign: 'center' },
  flipLayer: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[8],
  },
})
