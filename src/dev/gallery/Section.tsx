/*
 * Provides the common frame of the gallery pages: a titled block with a line above it, and a small
 * caption. Samples are stacked by default, or flow in wrapped rows when `row` is set.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/text/AppText'
import { primitive, textStyles } from '@/design/tokens'

/** Shows one kind of control in all its states. */
export function Section({ title, children, row }: { title: string; children: ReactNode; row?: boolean }) {
  // The id is derived from the title: "Classic buttons" becomes "classic-buttons". Titles should
  // therefore differ between sections, and renaming one changes its id too.
  return (
    <View nativeID={title.toLowerCase().replaceAll(' ', '-')} style={styles.section}>
      <AppText role="heading" variant="headingS" style={textStyles.brand}>
        {title}
      </AppText>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  )
}

export function Note({ children }: { children: ReactNode }) {
  return (
    <AppText variant="bodyLabelS" style={textStyles.secondary}>
      {children}
    </AppText>
  )
}

const styles = StyleSheet.create({
  section: { gap: 16, paddingTop: 16, borderTopWidth: 1, borderTopColor: primitive.cream[300] },
  column: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
})
