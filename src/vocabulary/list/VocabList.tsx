/*
 * Renders the words in a virtualized list whose rows depend on the selection mode. If
 * `selection.ids` is null, a row plays its word and a long press begins a selection with it;
 * otherwise a row is a toggle with a selected state. The selection belongs to the caller, and this
 * code only reads it and calls `begin` and `toggle`. `NoWords` is a separate view that a caller
 * can pass as `empty`.
 */
import type { ReactElement } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { VocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { SelectableSurface } from '@/design/press/SelectableSurface'
import { AppText } from '@/design/text/AppText'
import { colors, screenStyles, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { VocabListItem } from '@/words/VocabListItem'
import { WordLines } from '@/words/WordLines'
import type { useWordSelection } from './useWordSelection'
import type { VocabTab } from './VocabHeader'

type Props = {
  words: VocabItem[]
  language: string | null
  selection: ReturnType<typeof useWordSelection>
  /** Shown above the words. Scrolls with them. */
  header: ReactElement
  /** Shown if `words` is empty. */
  empty?: ReactElement
}

/** The list of saved words. A tap reads a word aloud or, in selection mode, selects it. */
export function VocabList({ words, language, selection, header, empty }: Props) {
  const { bottom } = useSafeAreaInsets()
  // Null outside selection mode. An empty array still counts as selection mode, because it is
  // truthy.
  const { ids } = selection
  // `renderItem` is a new function on each render, which makes the list redraw its rows when only
  // the selection has changed. If it were made stable, the list would need `extraData` to do so.
  // When the selection is full, only unselected rows are disabled, so a selected word can still be
  // deselected to make room. A `windowSize` of 5 keeps about two screens of rows above and two
  // below the visible one.
  return (
    <FlatList
      data={words}
      keyExtractor={({ id }) => String(id)}
      windowSize={5}
      contentContainerStyle={[screenStyles.scrollContent, { paddingBottom: bottom + spacing[120] }]}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      renderItem={({ item: { id, text, translation, romanization } }) => (
        <View style={[tabletStyles.contentColumn, styles.row]}>
          {ids ? (
            <SelectModeRow
              word={text}
              translation={translation}
              selected={ids.includes(id)}
              disabled={selection.isFull && !ids.includes(id)}
              onToggle={() => selection.toggle(id)}
            />
          ) : (
            <VocabListItem
              word={text}
              translation={translation}
              romanization={romanization ?? undefined}
              language={language}
              iconColor={colors.content.secondary}
              onLongPress={() => selection.begin(id)}
            />
          )}
        </View>
      )}
    />
  )
}

/** Explains why the list is empty: no saved words at all, or none on this tab. */
export function NoWords({ tab, hasWords }: { tab: VocabTab; hasWords: boolean }) {
  const { t } = useLocalization()
  // This tab is empty, but the other one has words, so a short note for the tab is enough.
  if (hasWords) {
    return (
      <AppText variant="bodyTextL" style={[styles.empty, textStyles.centered, textStyles.secondary]}>
        {t(tab === 'mastered' ? 'new.vocab.mastered.empty' : 'new.vocab.learning.empty')}
      </AppText>
    )
  }
  return (
    <View style={[styles.empty, styles.noWords]}>
      <AppText variant="headingL" style={textStyles.primary}>
        {t('new.vocab.empty.title')}
      </AppText>
      <AppText variant="bodyTextL" style={[textStyles.centered, textStyles.secondary]}>
        {t('new.vocab.empty.body')}
      </AppText>
    </View>
  )
}

type SelectModeRowProps = {
  word: string
  translation: string | null
  selected: boolean
  disabled: boolean
  onToggle: () => void
}

/** Width of the check mark, the padding and the screen's margins beside a word. */
const RESERVED_WIDTH = 136

/**
 * Unlike the row outside selection mode, this one gets neither the romanization nor the language,
 * because a tap toggles the word instead of playing it.
 */
function SelectModeRow({ word, translation, selected, disabled, onToggle }: SelectModeRowProps) {
  return (
    <SelectableSurface selected={selected} disabled={disabled} onPress={onToggle}>
      <WordLines word={word} translation={translation} reservedWidth={RESERVED_WIDTH} />
    </SelectableSurface>
  )
}

const styles = StyleSheet.create({
  row: { marginBottom: spacing[8] },
  empty: { paddingVertical: spacing[40] },
  noWords: { alignItems: 'center', gap: spacing[8] },
})
