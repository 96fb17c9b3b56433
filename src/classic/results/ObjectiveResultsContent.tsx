/*
 * Lays out the results of an objective as one scrolling list: a summary and a heading on top, then
 * a row for each new word. The same `vocab` array feeds the rows, the count in the summary and the
 * button that saves all words. Saving a single word and saving the whole list both pass
 * `objective_results` as their source. Without words, a message replaces the heading and the rows,
 * while the summary stays.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ObjectiveResults } from '@/core/records/plan'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useVocabSave } from '@/words/useVocabSave'
import { ConditionalScrollFadeInFlatList } from '../controls/ConditionalScrollFadeInFlatList'
import { type ClassicColor, classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { GoalIcon, TimerIcon } from '../controls/icons/ResultIcons'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { SaveButton } from '../controls/SaveButton'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { VocabRowContent } from '../words/VocabRowContent'
import { ObjectiveCompletionBadge } from './ObjectiveCompletionBadge'

export function ObjectiveResultsContent({ results }: { results: ObjectiveResults }) {
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const { vocab } = results
  // Keys start with the index, so a text that occurs twice still gets two keys, such as `0hola`
  // and `3hola`. The summary is part of the list and scrolls with it. A single word is both the
  // first and the last row.
  return (
    <ConditionalScrollFadeInFlatList
      data={vocab}
      keyExtractor={({ text }, index) => `${index}${text}`}
      estimatedItemSize={80}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <>
          <Summary results={results} />
          {vocab.length > 0 && <WordsHeader words={vocab} language={language} />}
        </>
      }
      ListEmptyComponent={<NoWords />}
      renderItem={({ item, index }) => (
        <VocabRowContent
          vocab={item}
          language={language}
          voice={voice}
          volumeIconPosition="left"
          isFirst={index === 0}
          isLast={index === vocab.length - 1}
          rightComponent={<SaveButton vocab={item} source="objective_results" size={25} style={styles.save} />}
        />
      )}
    />
  )
}

/**
 * Shows the badge, the title and three figures side by side. A `score` of null becomes a dash,
 * while 0 is a real score and reads `0%`, so the check has to compare with null and not test for a
 * falsy value.
 */
function Summary({ results: { emoji, title, vocab, score, duration } }: { results: ObjectiveResults }) {
  const { t } = useLocalization()
  const iconSize = scaledFontSize(24)
  return (
    <View style={styles.summary}>
      <ObjectiveCompletionBadge emoji={emoji} />
      <StyledText type="bold" style={styles.centered}>
        {t('speak.objective.complete.message')}
      </StyledText>
      <StyledText role="heading" type="smallTitle" style={styles.centered}>
        {title}
      </StyledText>
      <View style={styles.cards}>
        <MiniResultCard
          icon={<VocabIcon width={iconSize} height={iconSize} color={classicColors.orange} />}
          value={String(vocab.length)}
          caption={t('speak.objective.results.new')}
          color="orange"
          background={applyAlphaToColor(classicColors.yellow, 0.15)}
        />
        <MiniResultCard
          icon={<GoalIcon size={iconSize} color={classicColors.green} />}
          value={score === null ? '–' : `${score}%`}
          caption={t('speak.objective.results.mastery')}
          color="green"
          background={applyAlphaToColor(classicColors.green, 0.12)}
        />
        <MiniResultCard
          icon={<TimerIcon size={iconSize} color={classicColors.cyan} />}
          value={convertSecondsToMinutesAndSeconds(duration)}
          caption={t('speak.objective.results.time')}
          color="cyan"
          background={applyAlphaToColor(classicColors.cyan, 0.12)}
        />
      </View>
    </View>
  )
}

/**
 * `color` is the name of a palette entry for the text, while `background` is a finished colour
 * value, here a palette colour with lowered opacity.
 */
type MiniResultCardProps = { icon: ReactNode; value: string; caption: string; color: ClassicColor; background: string }

/**
 * The cards share the width of the row equally, so long content has to give way: figure and
 * caption stay on one line and shrink their font to fit. `flexShrink` and `minWidth: 0` let the
 * figure become narrower beside its icon.
 */
function MiniResultCard({ icon, value, caption, color, background }: MiniResultCardProps) {
  return (
    <View style={[styles.card, { backgroundColor: background }]}>
      <View style={styles.value}>
        {icon}
        <StyledText type="bold" color={color} numberOfLines={1} adjustsFontSizeToFit style={styles.figure}>
          {value}
        </StyledText>
      </View>
      <StyledText type="small" numberOfLines={1} adjustsFontSizeToFit>
        {caption}
      </StyledText>
    </View>
  )
}

/**
 * The list header renders this for a non-empty list only. That matters for `allSaved`, because
 * `every` is true for an empty array and the label would then say that the words are saved.
 */
function WordsHeader({ words, language }: { words: InsertVocabItem[]; language: string }) {
  const { t } = useLocalization()
  const { isSaved, saveAll } = useVocabSave(language, 'objective_results')
  // Worked out again on each render. With two of three words saved it is false, and a press hands
  // all three to `saveAll`. Once it is true, the button is disabled and its label changes.
  const allSaved = words.every(isSaved)
  return (
    <View style={styles.wordsHeader}>
      <StyledText type="bold" style={styles.wordsTitle}>
        {t('speak.vocab.newCount', { count: words.length })}
      </StyledText>
      <PressableFeedback disabled={allSaved} onPress={() => saveAll(words)}>
        <StyledText color={allSaved ? 'dark-grey' : 'black'}>
          {t(allSaved ? 'speak.vocab.saved' : 'speak.vocab.saveAll')}
        </StyledText>
      </PressableFeedback>
    </View>
  )
}

/**
 * Takes the place of the rows when `vocab` is empty; the summary above it then shows a count of 0.
 */
function NoWords() {
  const { t } = useLocalization()
  return (
    <View style={styles.empty}>
      <StyledText type="smallTitle">{t('speak.vocab.empty.title')}</StyledText>
      <StyledText style={styles.centered}>{t('speak.vocab.empty.objective')}</StyledText>
    </View>
  )
}

/**
 * The list caps its content at 560 and centres it, so the cards and rows don't stretch across a
 * wide screen.
 */
const styles = StyleSheet.create({
  list: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 24, paddingVertical: 16 },
  save: { padding: 16 },
  summary: {
    alignItems: 'center',
    gap: 4,
    padding: 16,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 24,
  },
  centered: { textAlign: 'center' },
  cards: { flexDirection: 'row', alignSelf: 'stretch', gap: 10, marginTop: 16 },
  card: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 4, borderRadius: 16 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  figure: { flexShrink: 1, minWidth: 0 },
  wordsHeader: { flexDirection: 'row', justifyContent: 'space-between', gap: 8, marginTop: 24, marginBottom: 12 },
  wordsTitle: { flexShrink: 1 },
  empty: { alignItems: 'center', gap: 8, paddingVertical: 32 },
})
