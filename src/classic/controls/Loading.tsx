import { StyleSheet, View } from 'react-native'
import { CircularLoader } from './CircularLoader'

/** Stands in for a whole screen while its data loads. */
export function Loading() {
  return (
    <View style={styles.area}>
      <CircularLoader color="black" />
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
