/*
 * Shows a string in small text on a light grey background. The radius is far more than half the
 * height, which makes the ends round.
 */
import { StyleSheet, View } from 'react-native'
import { classicColors } from './colors'
import { StyledText } from './StyledText'

export function GreyTag({ children }: { children: string }) {
  return (
    <View style={styles.tag}>
      <StyledText type="small">{children}</StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
})
