import { StyleSheet, View } from 'react-native'

/** An invisible heading for screen readers, on pages whose title is drawn on a canvas or missing. */
export const SpokenTitle = ({ children }: { children: string }) => (
  <View accessible role="heading" aria-label={children} style={styles.title} />
)

const styles = StyleSheet.create({
  title: { position: 'absolute', top: 0, left: 0, right: 0, height: 40, pointerEvents: 'none' },
})
