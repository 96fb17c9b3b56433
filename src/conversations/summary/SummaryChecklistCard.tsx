/*
 * Lists completed items as rounded rows with a check mark, centred vertically on a card. The
 * caller chooses whether the card takes its size from the parent or keeps its own portrait shape.
 */
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, elevation, radius, spacing } from '@/design/tokens'

/** The back of a chapter's card, with a list of what the learner has completed. */
export function SummaryChecklistCard({ items, fillParent = false }: { items: string[]; fillParent?: boolean }) {
  // With `fillParent`, the card stretches to a parent that already has a height, such as a face of
  // `FlippableChapterCard`. Otherwise its height follows from its width at 5:7.
  return (
    <View style={[styles.card, fillParent ? styles.fill : styles.portrait]}>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two objectives may have the same title
        <View key={index} style={styles.item}>
          <Icon name="check" size={20} color={colors.content.accent} />
          <AppText variant="bodyLabelL" numberOfLines={2} style={styles.text}>
            {item}
          </AppText>
        </View>
      ))}
    </View>
  )
}

/**
 * `flexShrink` on the text lets a long title wrap beside the icon instead of running out of the
 * row.
 */
const styles = StyleSheet.create({
  card: {
    justifyContent: 'center',
    gap: 12,
    padding: spacing[32],
    borderRadius: radius.large,
    backgroundColor: colors.surfaces.default,
    ...elevation.default,
  },
  fill: { flex: 1 },
  portrait: { aspectRatio: 5 / 7 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    padding: spacing[16],
    borderRadius: radius.full,
    backgroundColor: colors.surfaces.user,
  },
  text: { flexShrink: 1, color: colors.content.accent },
})
