/*
 * Draws an icon button from a table of color variants, on top of the shared pressable, which adds
 * the haptic, the disabled fade and the touch margin. The icon's name selects both the picture and
 * the default label.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Icon, type IconName } from '../icons/Icon'
import { useIconLabel } from '../icons/useIconLabel'
import { colors, elevation, primitive, radius, spacing } from '../tokens'
import { PressableFeedback } from './PressableFeedback'

const VARIANTS = {
  subtle: { background: colors.surfaces.subtle, icon: colors.content.primary },
  overlay: { background: colors.surfaces.overlay, icon: colors.content.primary },
  blue500: { background: primitive.blues[500], icon: colors.content.inverse },
  blue700: { background: primitive.blues[700], icon: colors.content.inverse },
}

export type NavButtonProps = Pick<
  ComponentProps<typeof PressableFeedback>,
  'aria-label' | 'hitSlop' | 'style' | 'testID'
> & {
  icon: IconName
  onPress?: () => void
  variant?: keyof typeof VARIANTS
  elevated?: boolean
  disabled?: boolean
}

/** A round icon button. It needs an `aria-label` if `useIconLabel` has no label for the icon. */
export function NavButton({ icon, onPress, variant = 'subtle', elevated = false, style, ...props }: NavButtonProps) {
  const look = VARIANTS[variant]
  const label = useIconLabel(icon)
  // The props are spread after the label, so a caller's `aria-label` replaces the default.
  // `onPress` is passed on as a wrapper even if it is missing, so the view keeps its button role
  // and is not taken out of the tab order.
  return (
    <PressableFeedback
      aria-label={label}
      {...props}
      onPress={() => onPress?.()}
      style={[styles.button, { backgroundColor: look.background }, elevated && elevation.default, style]}
    >
      <Icon name={icon} color={look.icon} />
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({
  button: {
    width: spacing[48],
    height: spacing[48],
    borderRadius: radius.large,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
