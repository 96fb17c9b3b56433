import { StyleSheet, View } from 'react-native'
import { CircularLoader } from './CircularLoader'

/** Fills a screen with a spinner while its data is loading. */
export function Loading() {
  return (
    <View style={styles.area}>
      <CircularLoader color="black" />
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
