import { useRouter } from 'expo-router'
import { StyleSheet, Text, View } from 'react-native'

/** Stands in for a screen that is not built yet, and lets the learner go back. */
export function ComingSoon({ title }: { title: string }) {
  const router = useRouter()
  return (
    <View style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.note}>This screen is still being built.</Text>
      <Text
        role="button"
        style={styles.back}
        onPress={() => (router.canGoBack() ? router.back() : router.replace('/'))}
      >
        Back
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  title: { fontSize: 24, fontWeight: '600' },
  note: { fontSize: 16 },
  back: { padding: 16, fontSize: 16, fontWeight: '600', textDecorationLine: 'underline' },
})
