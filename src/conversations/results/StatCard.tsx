/*
 * Stacks a large value above an icon with a label, each text on a single line that shrinks its
 * font to fit. The card fills the width of its parent, which decides how many cards share a row.
 */
import { StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'

export type StatCardProps = {
  /**
   * Shown as it is, so the caller formats it, for example as minutes and seconds.
   */
  value: string
  label: string
  iconName: IconName
}

/** A card with one number, such as the duration of a conversation. */
export function StatCard({ value, label, iconName }: StatCardProps) {
  return (
    <View style={styles.card}>
      <AppText variant="headingL" numberOfLines={1} adjustsFontSizeToFit style={textStyles.primary}>
        {value}
      </AppText>
      <View style={styles.label}>
        <Icon name={iconName} size={16} color={colors.content.secondary} />
        <AppText
          variant="bodyLabelM"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[textStyles.secondary, styles.text]}
        >
          {label}
        </AppText>
      </View>
    </View>
  )
}

/**
 * `maxWidth` on the label's row and `flexShrink` on its text work together: they bound the text's
 * width beside the icon of fixed size, so that a long label has a limit to shrink to.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[8],
    paddingVertical: spacing[16],
    paddingHorizontal: spacing[8],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.overlay,
  },
  label: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[4] },
  text: { flexShrink: 1 },
})
