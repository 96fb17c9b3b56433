/*
 * Places a row of stat cards above a scrolling list of words in the shared results layout, and
 * plays their entrance from a single `enterProgress` value. Each element maps its own window of
 * that value to scale, opacity or offset, so the order in which things appear depends only on the
 * constants below, not on timers. Saved state comes from `useVocabSave`, which serves both the
 * header's button for the whole list and the toggle of each row.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { grid, primitive, spacing, textStyles } from '@/design/tokens'
import { useVocabSave } from '@/words/useVocabSave'
import { VocabListItem } from '@/words/VocabListItem'
import { overshoot, type ProgressWindow, progressIn } from './enterMotion'
import { ResultsLayout, type ResultsProps } from './ResultsLayout'
import { RiseIn } from './RiseIn'
import { StatCard, type StatCardProps } from './StatCard'

// Parts of `enterProgress`, from 0 to 1. The same holds for the other constants of the animations.
const LIST_HEADER_WINDOW: ProgressWindow = [0.82, 0.94]
/**
 * All rows fade in during this same window. Only their upward movement is staggered, in
 * `VocabRowEntry`.
 */
const LIST_ITEM_FADE_WINDOW: ProgressWindow = [0.84, 0.96]

/**
 * Used twice: as the height of the layout's bottom fade, and as bottom padding of the list, so
 * that the last row can scroll clear of the button. The safe area is added in both places, so it
 * must not be included here.
 */
const FOOTER_HEIGHT = 182

export type StatEntry = Pick<StatCardProps, 'value' | 'label' | 'iconName'>

type Props = ResultsProps & {
  /**
   * Labels must differ from each other, because they are the React keys of the cards.
   */
  stats: StatEntry[]
  vocab: InsertVocabItem[]
  /** Shown instead of the list's header if the words could not be loaded. */
  vocabPlaceholder?: ReactNode
  language: string | null | undefined
  /** Source of saved words in analytics. */
  analyticsSource?: string
  /**
   * Removes the header with its button and leaves the rows without `onSave`. A `vocabPlaceholder`
   * is shown regardless.
   */
  hideVocabSave?: boolean
}

/** The results of a conversation or a practice: numbers and new words. */
export function ConversationStatsContent({
  stats,
  vocab,
  vocabPlaceholder,
  language,
  analyticsSource = 'lesson_results',
  hideVocabSave = false,
  ...layout
}: Props) {
  // Read from `layout` instead of being destructured in the parameters, so that it also stays in
  // the props spread into `ResultsLayout`.
  const { enterProgress } = layout
  const insets = useSafeAreaInsets()
  const { isSaved, toggle, saveAll } = useVocabSave(language, analyticsSource)
  return (
    <ResultsLayout {...layout} footerHeight={FOOTER_HEIGHT}>
      <View style={styles.stats}>
        {stats.map((stat, index) => (
          <StatCardEntry key={stat.label} {...stat} index={index} enterProgress={enterProgress} />
        ))}
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={[styles.listContent, { paddingBottom: FOOTER_HEIGHT + insets.bottom }]}
      >
        {(vocabPlaceholder || !hideVocabSave) && (
          <RiseIn progress={enterProgress} fadeWindow={LIST_HEADER_WINDOW} distance={16}>
            {vocabPlaceholder || (
              <ListHeader
                count={vocab.length}
                saved={vocab.length > 0 && vocab.every(isSaved)}
                onSaveAll={() => saveAll(vocab)}
              />
            )}
          </RiseIn>
        )}
        {vocab.map((word, index) => (
          <VocabRowEntry
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes its order, and a word may come twice
            key={index}
            index={index}
            total={vocab.length}
            enterProgress={enterProgress}
            word={word.text}
            translation={word.translation}
            language={language}
            saved={isSaved(word)}
            onSave={hideVocabSave ? undefined : () => toggle(word)}
          />
        ))}
      </ScrollView>
    </ResultsLayout>
  )
}

/**
 * Windows of the first three cards: 0.68 to 0.86, 0.75 to 0.93 and 0.82 to 1. The third ends just
 * as the progress does, so a fourth card would need a smaller stagger or duration to reach its
 * final size.
 */
const STATS_FIRST_START = 0.68
const STATS_CARD_STAGGER = 0.07
const STATS_CARD_DURATION = 0.18

type StatCardEntryProps = StatEntry & { index: number; enterProgress: SharedValue<number> }

/** A card that grows into view. `index` delays it. */
export function StatCardEntry({ index, enterProgress, ...stat }: StatCardEntryProps) {
  const start = STATS_FIRST_START + STATS_CARD_STAGGER * index
  // Needs no opacity: before the window `overshoot(0)` is 0, so the card has no size. Halfway
  // through, the scale is already about 1.09, and it settles back to 1 at the end.
  const growthStyle = useAnimatedStyle(() => ({
    transform: [{ scale: overshoot(progressIn(enterProgress.get(), [start, start + STATS_CARD_DURATION])) }],
  }))
  return (
    <Animated.View style={[styles.stat, growthStyle]}>
      <StatCard {...stat} />
    </Animated.View>
  )
}

type ListHeaderProps = { count: number; saved: boolean; onSaveAll: () => void }

/**
 * `saved` changes only the button's text. A press calls `onSaveAll` in both states.
 */
function ListHeader({ count, saved, onSaveAll }: ListHeaderProps) {
  const { t } = useLocalization()
  return (
    <View style={styles.listHeader}>
      <AppText variant="bodyLabelM" style={textStyles.secondary}>
        {t('new.conversation.stats.newVocab', { count: String(count) })}
      </AppText>
      <PressableFeedback hitSlop={spacing[8]} onPress={onSaveAll} style={styles.saveAll}>
        <AppText variant="bodyLabelM" style={textStyles.brand}>
          {t(saved ? 'new.conversation.stats.saved' : 'new.conversation.stats.saveAll')}
        </AppText>
        <Icon name="saveFill" size={20} color={primitive.brand.blue} />
      </PressableFeedback>
    </View>
  )
}

/**
 * The spread is what remains after the start and one duration: 1 - 0.1 - 0.84 = 0.06. The last row
 * therefore ends at 1 for a list of any length.
 */
const ROW_RISE_START = 0.84
const ROW_RISE_DURATION = 0.1
/** Delay between the first and the last row, however many there are. */
const ROW_RISE_SPREAD = 1 - ROW_RISE_DURATION - ROW_RISE_START

type VocabRowEntryProps = React.ComponentProps<typeof VocabListItem> & {
  index: number
  total: number
  enterProgress: SharedValue<number>
}

export function VocabRowEntry({ index, total, enterProgress, ...row }: VocabRowEntryProps) {
  // With four rows the starts are 0.84, 0.86, 0.88 and 0.9. `Math.max` prevents 0 / 0 for a single
  // row, which would make the window NaN.
  const start = ROW_RISE_START + (index / Math.max(1, total - 1)) * ROW_RISE_SPREAD
  return (
    <RiseIn
      progress={enterProgress}
      fadeWindow={LIST_ITEM_FADE_WINDOW}
      riseWindow={[start, start + ROW_RISE_DURATION]}
      distance={18}
    >
      <VocabListItem {...row} />
    </RiseIn>
  )
}

const styles = StyleSheet.create({
  stats: { flexDirection: 'row', gap: spacing[8], paddingHorizontal: grid.margin },
  stat: { flex: 1 },
  list: { flex: 1 },
  listContent: { gap: spacing[8], paddingHorizontal: grid.margin, paddingTop: spacing[8] },
  listHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: spacing[8],
  },
  saveAll: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
})
