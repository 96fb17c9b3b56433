/*
 * Renders a pressable row with an optional icon on either side of a centered label. `BlueButton`
 * and `RoundActionButton` build on it: they accept `PillProps` from their callers and fill in the
 * look themselves.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import type { TextType } from './fonts'
import { StyledText } from './StyledText'

export type PillProps = {
  children: string
  icon?: ReactNode
  rightIcon?: ReactNode
  onPress: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Kept apart from `PillProps` so that a wrapper can decide which parts of the look its callers may
 * choose.
 */
type PillLook = { type: TextType; color: string; textColor: string }

/** The base of the round buttons on the classic screens. */
export function Pill({ children, icon, rightIcon, type, color, textColor, style, ...props }: PillProps & PillLook) {
  return (
    <PressableFeedback {...props} style={[styles.pill, { backgroundColor: color }, style]}>
      {icon}
      <StyledText type={type} adjustsFontSizeToFit style={[styles.label, { color: textColor }]}>
        {children}
      </StyledText>
      {rightIcon}
    </PressableFeedback>
  )
}

/**
 * The label can shrink, so a long text leaves room for the icons. The caller's `style` is applied
 * after `pill` and the background color, and wins over both.
 */
const styles = StyleSheet.create({
  label: { flexShrink: 1, minWidth: 0, textAlign: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    paddingHorizontal: 32,
    paddingVertical: 20,
    borderRadius: 9999,
  },
})
