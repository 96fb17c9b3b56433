/*
 * Shows up to two counters in a centred row and leaves out a counter whose count is 0.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { LabelIndicator } from '@/design/indicators/LabelIndicator'
import { spacing } from '@/design/tokens'

type Props = { vocabCount: number; phraseCount: number; style?: StyleProp<ViewStyle> }

/** How many words and phrases a chapter teaches. */
export function ChapterCounts({ vocabCount, phraseCount, style }: Props) {
  const { t } = useLocalization()
  // Without this, an empty row would still take up the margin that a caller passes in `style`.
  if (vocabCount === 0 && phraseCount === 0) return null
  // The `> 0` comparisons yield false, which renders nothing. A bare 0 would be rendered as text
  // outside a text component.
  return (
    <View style={[styles.row, style]}>
      {vocabCount > 0 && <LabelIndicator value={vocabCount} label={t('new.objective.vocab')} />}
      {phraseCount > 0 && <LabelIndicator value={phraseCount} label={t('new.objective.phrases')} type="blue" />}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center', gap: spacing[16] } })
