/*
 * Draws the card with the weekly vocabulary graph and an estimated level. The weekly counts come
 * in as a prop and go unchanged to the graph, while the last of them alone decides the level.
 * Pressing the level opens a sheet that explains it and lists the ranges, with the learner's own
 * range highlighted. The same table serves the calculation and the list, so the two agree.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WeeklyVocabUsage } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { formatRange } from '@/core/words'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { renderBoldText } from '../controls/boldText'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'
import { VocabBarGraph } from './VocabBarGraph'

/** Number of words for each level: at least `min`, and less than `max`. */
const VOCAB_CEFR_LEVELS = [
  { level: 'A1', min: 0, max: 500 },
  { level: 'A2', min: 500, max: 1000 },
  { level: 'B1', min: 1000, max: 1500 },
  { level: 'B2', min: 1500, max: 4000 },
  { level: 'C1', min: 4000, max: 10000 },
  { level: 'C2', min: 10000, max: Infinity },
] as const

/** Returns the level of a learner who has used this many different words. */
function getEstimatedVocabularyLevel(count: number) {
  // The upper limit is excluded, so neighbouring ranges share a number without overlapping: 499
  // gives A1, while 500 fails `count < 500` and gives A2. The fallback applies to a count that
  // fits no range, such as a negative number or NaN.
  return VOCAB_CEFR_LEVELS.find(({ min, max }) => count >= min && count < max)?.level ?? 'A1'
}

/**
 * The weeks must run from oldest to newest, since the last entry is taken as the current one, both
 * here and in the graph.
 */
type VocabularyCardProps = { cumulativeWeeklyVocabUsage: WeeklyVocabUsage[] }

/** Shows how many different words the learner has used by the end of each week, and the matching level. */
export function VocabularyCard({ cumulativeWeeklyVocabUsage: weeks }: VocabularyCardProps) {
  const { t } = useLocalization()
  // The sheet is opened through this handle and not through state, so a press doesn't render the
  // card again.
  const sheet = useRef<SheetHandle>(null)
  // The counts are cumulative, so the last week already includes the earlier ones and nothing is
  // added up. Without any weeks, the count is 0 and the level A1.
  const level = getEstimatedVocabularyLevel(weeks.at(-1)?.cumulative_vocab_count ?? 0)
  return (
    <View style={styles.card}>
      <View style={styles.titles}>
        <StyledText type="bold" style={styles.title}>
          {t('progress.vocabulary.sizeByLevel.title')}
        </StyledText>
        <PressableFeedback hitSlop={10} onPress={() => sheet.current?.present()} style={styles.level}>
          <StyledText type="small">{t('progress.vocabulary.sizeByLevel.estimatedLevel')}</StyledText>
          <StyledText type="smallBold">{level}</StyledText>
        </PressableFeedback>
      </View>
      <VocabBarGraph data={weeks} />
      <Sheet ref={sheet} label={t('progress.vocabulary.sizeByLevel.chart.title')} style={styles.sheet}>
        {renderBoldText(t('progress.vocabulary.sizeByLevel.estimatedLevel.description', { level }))}
        <StyledText type="bold">{t('progress.vocabulary.sizeByLevel.chart.title')}</StyledText>
        <View>
          {VOCAB_CEFR_LEVELS.map((band) => (
            <View key={band.level} style={[styles.band, band.level === level && styles.ownBand]}>
              <StyledText type="bold">{band.level}</StyledText>
              <StyledText>{formatRange(band.min, band.max)}</StyledText>
            </View>
          ))}
        </View>
      </Sheet>
    </View>
  )
}

/**
 * `title` may shrink, so a long translation wraps instead of pushing the level out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderWidth: 2, borderColor: classicColors['light-grey-3'], borderRadius: 24 },
  titles: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  title: { flexShrink: 1 },
  level: { flexDirection: 'row', gap: scaledFontSize(5) },
  sheet: { gap: 16, paddingHorizontal: 24, paddingTop: 8 },
  band: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 10 },
  ownBand: { borderRadius: 16, backgroundColor: classicColors['light-grey'] },
})
