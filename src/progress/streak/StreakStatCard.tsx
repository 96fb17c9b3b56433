/*
 * Draws a tile with a prominent value above a paler label; both texts arrive already formatted and
 * translated.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/text/AppText'
import { primitive, radius, spacing, textStyles } from '@/design/tokens'

export function StreakStatCard({ value, label }: { value: string; label: string }) {
  return (
    <View style={styles.card}>
      <AppText variant="headingL" style={[textStyles.inverse, textStyles.centered]}>
        {value}
      </AppText>
      <AppText variant="bodyLabelM" style={[styles.label, textStyles.centered]}>
        {label}
      </AppText>
    </View>
  )
}

/**
 * `flex: 1` gives tiles in the same row equal widths, so the card expects a parent that lays out
 * its children in a row.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    gap: spacing[8],
    padding: spacing[16],
    borderRadius: radius.medium,
    backgroundColor: primitive.blues[500],
  },
  label: { color: primitive.blues[200] },
})
