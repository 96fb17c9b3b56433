/*
 * Shows a close button of size 40 at the start edge, which runs the handler from `useBackOrHome`
 * when pressed.
 */
import { StyleSheet } from 'react-native'
import { CloseButton } from '../controls/CloseButton'
import { useBackOrHome } from '../controls/useBackOrHome'

export function CloseResults() {
  return <CloseButton size={40} onPress={useBackOrHome()} style={styles.close} />
}

const styles = StyleSheet.create({ close: { alignSelf: 'flex-start', marginHorizontal: 16 } })
