import { StyleSheet, Text, View } from 'react-native'

/** Browsers announce changes inside this view. They may miss a message that appears together with its view. */
export function SpokenStatus({ message }: { message: string | null }) {
  return (
    <View role="status" style={styles.status}>
      <Text>{message}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  // Screen readers skip views without a size.
  status: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0, pointerEvents: 'none' },
})
