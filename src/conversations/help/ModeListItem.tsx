/*
 * Draws a pressable row with an optional icon and a label, for sheets that offer a choice.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing } from '@/design/tokens'

type Props = {
  /** For an option that stays selected. Undefined: the option does something at once. */
  selected?: boolean
  disabled?: boolean
  icon?: ReactNode
  /**
   * Plain text only, because it is placed inside `AppText`.
   */
  children: string
  onPress?: () => void
}

/** An option in a sheet. */
export function ModeListItem({ selected, disabled = false, icon, children, onPress }: Props) {
  // `onPress` is wrapped so that the caller gets no press event and may leave it out. An undefined
  // `selected` leaves `aria-pressed` unset, while false marks an option that can be selected but
  // isn't.
  return (
    <PressableFeedback
      aria-pressed={selected}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[styles.row, selected && styles.selected]}
    >
      {icon}
      <AppText variant="headingS" style={styles.label}>
        {children}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * `selected` comes after `row` in the style array, so its background wins.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.background.subtle,
  },
  selected: { backgroundColor: primitive.cream[200] },
  label: { flex: 1, color: colors.content.primary },
})
