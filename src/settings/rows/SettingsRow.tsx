import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import { TEXT_SCALE, typeScale } from '@/design/type'
import { screenSize } from '@/platform/screens/screenSize'

type SettingsRowProps = {
  icon?: IconName
  label: string
  tone?: 'default' | 'destructive'
  onPress?: () => void
}

/** A row that opens a screen or starts an action. */
export function SettingsRow({ icon, label, tone = 'default', onPress = () => {} }: SettingsRowProps) {
  return (
    <PressableFeedback onPress={onPress} style={rowStyles.row}>
      {icon && <Icon name={icon} color={colors.content.primary} />}
      <AppText
        variant="headingM"
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[rowStyles.flexible, LABEL_STYLES[tone]]}
      >
        {label}
      </AppText>
      <Chevron />
    </PressableFeedback>
  )
}

type SettingsValueRowProps = {
  icon?: IconName
  label: string
  value: string
  /** Without this, the row only shows its value. */
  onPress?: () => void
  /** Lets the learner copy the value. */
  selectable?: boolean
}

export function SettingsValueRow({ icon, label, value, onPress, selectable = false }: SettingsValueRowProps) {
  return (
    <RowSurface onPress={onPress}>
      {icon && <Icon name={icon} color={colors.content.primary} />}
      <AppText
        variant="headingM"
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[textStyles.primary, styles.label, { minWidth: longestWordWidth(label) }]}
      >
        {label}
      </AppText>
      <AppText
        variant="bodyLabelL"
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.6}
        selectable={selectable}
        style={styles.value}
      >
        {value}
      </AppText>
      {onPress && <Chevron />}
    </RowSurface>
  )
}

/** Width of a wide letter in Lexend, as a fraction of the font size. */
const WIDE_LETTER = 0.62

/** A label with a longer word gets smaller, so that its value stays readable on small phones. */
const MAX_WORD_WIDTH = 0.4 * screenSize().width

/** Returns the width that a label needs so that phones break none of its words. */
function longestWordWidth(label: string) {
  const letters = Math.max(...label.split(' ').map((word) => word.length))
  return Math.min(MAX_WORD_WIDTH, letters * WIDE_LETTER * typeScale.headingM.fontSize * TEXT_SCALE)
}

function RowSurface({ onPress, children }: { onPress?: () => void; children: ReactNode }) {
  if (!onPress) return <View style={[rowStyles.row, styles.wrapping]}>{children}</View>
  return (
    <PressableFeedback onPress={onPress} style={rowStyles.row}>
      {children}
    </PressableFeedback>
  )
}

const Chevron = () => <Icon name="chevronRight" color={colors.content.primary} style={styles.chevron} />

export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    minHeight: spacing[64],
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[16],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.overlay,
  },
  flexible: { flex: 1, minWidth: 0 },
})

const styles = StyleSheet.create({
  // A label that is too long wraps before its value shrinks.
  label: { flexShrink: 3 },
  // Long e-mail addresses wrap onto a line of their own.
  wrapping: { flexWrap: 'wrap', alignContent: 'center', rowGap: spacing[4] },
  value: { flexGrow: 1, flexShrink: 1, textAlign: 'right', color: colors.content.secondary },
  // Removes the empty space around the icon, which the value needs on narrow phones.
  chevron: { marginHorizontal: -spacing[8] },
  destructive: { color: colors.content.pink },
})

const LABEL_STYLES = { default: textStyles.primary, destructive: styles.destructive }
