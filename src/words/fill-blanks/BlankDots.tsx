import { StyleSheet, View } from 'react-native'
import { wordDirection } from '@/core/wordOrder'
import { primitive, spacing } from '@/design/tokens'

const MAX_DOTS = 6

/** The dots in a blank: a group for each word, and a dot for each of its letters, up to `MAX_DOTS`. */
export function BlankDots({ answer }: { answer: string }) {
  const words = answer.split(/\s+/).filter(Boolean)
  return (
    <View aria-hidden style={[styles.row, { flexDirection: wordDirection(answer) }]}>
      {words.map((word, group) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes
        <View key={group} style={styles.group}>
          {Array.from({ length: Math.min(word.length, MAX_DOTS) }, (_, dot) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes
            <View key={dot} style={styles.dot} />
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { width: '100%', flexWrap: 'wrap', justifyContent: 'center', gap: spacing[16] },
  group: { flexDirection: 'row', gap: spacing[4] },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: primitive.blues[400], opacity: 0.45 },
})
