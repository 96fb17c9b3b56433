import { StyleSheet, View } from 'react-native'

/** Tells screen readers where they are on a page whose title is painted, or that needs none for the eye. */
export const SpokenTitle = ({ children }: { children: string }) => (
  <View accessible role="heading" aria-label={children} style={styles.title} />
)

const styles = StyleSheet.create({
  title: { position: 'absolute', top: 0, left: 0, right: 0, height: 40, pointerEvents: 'none' },
})
