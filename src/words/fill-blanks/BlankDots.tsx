import { StyleSheet, View } from 'react-native'
import { primitive, spacing } from '@/design/tokens'

const MOST_DOTS = 6

/** A group of dots for each hidden word, a dot for each letter up to six. */
export function BlankDots({ answer }: { answer: string }) {
  const words = answer.split(/\s+/).filter(Boolean)
  return (
    <View aria-hidden style={styles.row}>
      {words.map((word, group) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the groups are nothing but their places
        <View key={group} style={styles.group}>
          {Array.from({ length: Math.min(word.length, MOST_DOTS) }, (_, dot) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: as above
            <View key={dot} style={styles.dot} />
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing[16] },
  group: { flexDirection: 'row', gap: spacing[4] },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: primitive.blues[400], opacity: 0.45 },
})
