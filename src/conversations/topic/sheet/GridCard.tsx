/*
 * Lays out pressable cards in rows of two. `Grid` splits its children into rows and fills up an
 * odd last row, and `GridCard` shares its flex and padding with that filler so that the columns
 * line up.
 */
import { Children, type ReactElement, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'

type Props = {
  icon: ReactNode
  subtitle?: string
  title: string
  onPress: () => void
  onLongPress?: () => void
}

/**
 * The title is the label for screen readers, so the subtitle isn't part of it. Without a subtitle,
 * its line takes up no space.
 */
export function GridCard({ icon, subtitle, title, onPress, onLongPress }: Props) {
  return (
    <PressableFeedback aria-label={title} onPress={onPress} onLongPress={onLongPress} style={styles.card}>
      {icon}
      <View style={styles.texts}>
        {subtitle && (
          <AppText variant="bodyLabelM" style={[textStyles.secondary, textStyles.centered]}>
            {subtitle}
          </AppText>
        )}
        <AppText variant="headingM" style={[textStyles.primary, textStyles.centered]}>
          {title}
        </AppText>
      </View>
    </PressableFeedback>
  )
}

/** Shows its children in two columns. A single card in the last row is as wide as the others. */
export function Grid({ children }: { children: ReactNode }) {
  // `toArray` flattens nested lists, drops null and false, and gives the elements keys. The rows
  // below rely on those keys.
  const cards = Children.toArray(children)
  // With 5 cards there are 3 rows, cut at 0 to 2, 2 to 4 and 4 to 6. The last slice stops at the
  // end of the array and holds one card. No cards give no rows.
  const rows = Array.from({ length: Math.ceil(cards.length / 2) }, (_, row) => cards.slice(2 * row, 2 * row + 2))
  return (
    <View style={styles.grid}>
      {rows.map((row) => (
        <View key={(row[0] as ReactElement).key} style={styles.row}>
          {row}
          {row.length === 1 && <View style={styles.cell} />}
        </View>
      ))}
    </View>
  )
}

// Phones divide only the space between paddings equally, so an empty cell needs the padding of a card.
const cell = { flex: 1, paddingHorizontal: spacing[8] }

const styles = StyleSheet.create({
  grid: { gap: spacing[16] },
  row: { flexDirection: 'row', gap: spacing[16] },
  cell,
  card: {
    ...cell,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[16],
    paddingVertical: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.background.subtle,
  },
  texts: { gap: spacing[4] },
})
