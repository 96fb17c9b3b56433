import { StyleSheet, View } from 'react-native'
import type { VocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { SelectableSurface } from '@/design/SelectableSurface'
import { colors, layoutStyles, spacing, textStyles } from '@/design/tokens'
import { VocabListItem } from '@/words/VocabListItem'
import type { useWordSelection } from './useWordSelection'
import type { VocabTab } from './VocabHeader'

type Props = {
  words: VocabItem[]
  tab: VocabTab
  /** Also on the other tab. */
  hasWords: boolean
  language: string | null
  selection: ReturnType<typeof useWordSelection>
}

/** The words of a tab: to hear while browsing, to pick while selecting. */
export function VocabList({ words, tab, hasWords, language, selection }: Props) {
  const { t } = useLocalization()
  if (!hasWords) return <NoWords />
  if (words.length === 0) {
    return (
      <AppText variant="bodyTextL" style={[styles.empty, textStyles.secondary]}>
        {t(tab === 'mastered' ? 'new.vocab.mastered.empty' : 'new.vocab.learning.empty')}
      </AppText>
    )
  }
  const { ids } = selection
  return (
    <View style={styles.list}>
      {words.map(({ id, text, translation, romanization }) =>
        ids ? (
          <SelectModeRow
            key={id}
            word={text}
            translation={translation ?? ''}
            selected={ids.includes(id)}
            disabled={selection.isFull && !ids.includes(id)}
            onToggle={() => selection.toggle(id)}
          />
        ) : (
          <VocabListItem
            key={id}
            word={text}
            translation={translation ?? ''}
            romanization={romanization ?? undefined}
            language={language}
            iconColor={colors.content.secondary}
            hideSaveIcon
            onLongPress={() => selection.begin(id)}
          />
        ),
      )}
    </View>
  )
}

type SelectModeRowProps = {
  word: string
  translation: string
  selected: boolean
  disabled: boolean
  onToggle: () => void
}

function SelectModeRow({ word, translation, selected, disabled, onToggle }: SelectModeRowProps) {
  return (
    <SelectableSurface selected={selected} disabled={disabled} onPress={onToggle}>
      <View style={[layoutStyles.flex1, styles.lines]}>
        <AppText variant="bodyLabelL" style={textStyles.primary}>
          {word}
        </AppText>
        <AppText variant="bodyLabelL" style={textStyles.secondary}>
          {translation}
        </AppText>
      </View>
    </SelectableSurface>
  )
}

function NoWords() {
  const { t } = useLocalization()
  return (
    <View style={styles.noWords}>
      <AppText variant="headingL" style={textStyles.primary}>
        {t('new.vocab.empty.title')}
      </AppText>
      <AppText variant="bodyTextL" style={[styles.centered, textStyles.secondary]}>
        {t('new.vocab.empty.body')}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[8] },
  lines: { gap: spacing[4] },
  centered: { textAlign: 'center' },
  empty: { paddingVertical: spacing[40], textAlign: 'center' },
  noWords: { alignItems: 'center', gap: spacing[8], paddingVertical: spacing[40] },
})
