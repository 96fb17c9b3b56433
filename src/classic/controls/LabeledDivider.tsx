/*
 * Places a label between two thin lines. Both lines have `flex: 1`, so they share the width left
 * by the label and the two gaps equally, which keeps the label centered.
 */
import { StyleSheet, View } from 'react-native'
import { classicColors } from './colors'
import { StyledText } from './StyledText'

/** A horizontal line with a label in the middle. */
export function LabeledDivider({ label }: { label: string }) {
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      <StyledText>{label}</StyledText>
      <View style={styles.line} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%', marginVertical: 16 },
  line: { flex: 1, height: 1, backgroundColor: classicColors['light-grey-3'] },
})
