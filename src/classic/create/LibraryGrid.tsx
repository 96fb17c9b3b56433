/*
 * Filters the library by category and lays the result out as cards in two columns. The selected
 * category is the only filter state; the bar sets it, and the list is both filtered and keyed by
 * it. Categories are compared by their raw names and translated only when drawn, so a change of
 * language doesn't affect the selection.
 */
import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import type { ChatType } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { HorizontalScrollView } from '@/design/layout/HorizontalScrollView'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { Divider } from '../controls/Divider'
import { StyledText } from '../controls/StyledText'
import { useScrollEdges } from '../controls/useScrollEdges'
import { ALL, LIBRARY_CATEGORIES } from './categories'
import type { LibraryItem } from './LibraryItemCard'

type LibraryGridProps = { mode: ChatType; items: LibraryItem[]; onSelect: (item: LibraryItem) => void }

/** The items of the selected category, in two columns. */
export function LibraryGrid({ mode, items, onSelect }: LibraryGridProps) {
  // Starts with `ALL`, which matches every item whatever its category. Any other value must equal
  // an item's category exactly.
  const [category, setCategory] = useState(ALL)
  // `scrollProps` connects the list to the hook, and `hasMore.above` then shows the divider when
  // cards are hidden above the top edge.
  const { hasMore, scrollProps } = useScrollEdges()
  return (
    <>
      <CategoryBar categories={LIBRARY_CATEGORIES[mode]} active={category} onSelect={setCategory} />
      <View style={styles.grid}>
        <Divider small visible={hasMore.above} />
        <FlatList
          {...scrollProps}
          key={category} // a new list for each category, so that it starts at the top
          data={items.filter((item) => category === ALL || item.category === category)}
          keyExtractor={({ id }) => String(id)}
          numColumns={2}
          columnWrapperStyle={styles.row}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.rows}
          renderItem={({ item }) => <LibraryCard item={item} onPress={() => onSelect(item)} />}
        />
      </View>
    </>
  )
}

type CategoryBarProps = { categories: string[]; active: string; onSelect: (category: string) => void }

/**
 * Keeps no state: the highlight and the pressed state for screen readers both come from comparing
 * each category with `active`.
 */
function CategoryBar({ categories, active, onSelect }: CategoryBarProps) {
  const { getLocalizedCategory } = useLocalization()
  return (
    <HorizontalScrollView style={styles.bar} contentContainerStyle={styles.categories}>
      {categories.map((category) => (
        <PressableFeedback
          key={category}
          aria-pressed={category === active}
          onPress={() => onSelect(category)}
          style={[styles.category, category === active && styles.active]}
        >
          <StyledText type="bold">{getLocalizedCategory(category)}</StyledText>
        </PressableFeedback>
      ))}
    </HorizontalScrollView>
  )
}

/**
 * Title and foot are pushed to opposite ends of the card, so the feet of two cards in a row line
 * up even if one title takes two lines.
 */
function LibraryCard({ item, onPress }: { item: LibraryItem; onPress: () => void }) {
  const { getLocalizedCategory } = useLocalization()
  // The title stops growing at 1.2 times its size: a system scale of 1.5 still gives 1.2. If it
  // doesn't fit in two lines even so, the font shrinks.
  return (
    <PressableFeedback onPress={onPress} style={styles.card}>
      {/* With larger text, phones would break long words, because two cards share a row. */}
      <StyledText type="bold" numberOfLines={2} adjustsFontSizeToFit maxFontSizeMultiplier={1.2}>
        {item.title}
      </StyledText>
      <View style={styles.foot}>
        <StyledText type="caption">{getLocalizedCategory(item.category)}</StyledText>
        <StyledText type="big">{item.emoji}</StyledText>
      </View>
    </PressableFeedback>
  )
}

/**
 * The bar's negative margin cancels the 16 of padding around it in `Explore`, so categories scroll
 * to the screen's edges, and the padding inside puts the first one back in line with the cards.
 * Without `flexGrow: 0` the bar could take height from the grid. `flex: 1` on the card splits a
 * row evenly.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, marginHorizontal: -16 },
  categories: { gap: 15, paddingHorizontal: 16 },
  category: {
    paddingHorizontal: 18,
    paddingVertical: 10,
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
  active: { backgroundColor: classicColors['light-grey-2'] },
  grid: { flex: 1 },
  rows: { paddingTop: 10 },
  row: { flexDirection: 'row', gap: 10, marginBottom: 10 },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 100,
    padding: 16,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 24,
  },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
