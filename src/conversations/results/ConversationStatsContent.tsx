import { LinearGradient } from 'expo-linear-gradient'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { Button } from '@/design/Button'
import { Icon } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, grid, primitive, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { VocabListItem } from '@/words/VocabListItem'
import { CONTENT_START_Y } from './ArcSheet'
import { overshoot, progressIn, type Window } from './enterMotion'
import { ResultsAction } from './ResultsAction'
import { RiseIn } from './RiseIn'
import { StatCard, type StatCardProps } from './StatCard'
import { useVocabSave } from './useVocabSave'

const TITLE_WIN: Window = [0.7, 0.86]
const LIST_HEADER_WIN: Window = [0.82, 0.94]
const LIST_ITEM_FADE_WIN: Window = [0.84, 0.96]
const FOOTER_FADE_WIN: Window = [0.5, 0.7]

/** The room of the button at the window's lower edge, without the safe area. */
const FOOTER_HEIGHT = 182

export type StatEntry = Pick<StatCardProps, 'value' | 'label' | 'iconName'>

type Props = {
  /** From 0 to 1; everything here moves with it. */
  enter: SharedValue<number>
  bodyLine: string
  titleLine: string
  stats: StatEntry[]
  vocab: InsertVocabItem[]
  language: string | null | undefined
  onContinue?: () => void
  hideCta?: boolean
  /** Where a word was saved, for analytics. */
  analyticsSource?: string
  hideVocabSave?: boolean
}

/** The results of a conversation or a practice, laid over the sheet that brings them. */
export function ConversationStatsContent({
  enter,
  bodyLine,
  titleLine,
  stats,
  vocab,
  language,
  onContinue,
  hideCta = false,
  analyticsSource = 'lesson_results',
  hideVocabSave = false,
}: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const { isSaved, toggle, saveAll } = useVocabSave(language, analyticsSource)
  const paddingTop = Math.max(insets.top + spacing[80], CONTENT_START_Y + spacing[24])
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.column, tabletStyles.contentColumn, { paddingTop }]}>
        <RiseIn progress={enter} during={TITLE_WIN} from={24} style={styles.header}>
          <AppText variant="bodyLabelL" style={[textStyles.secondary, styles.centered]}>
            {bodyLine}
          </AppText>
          <AppText role="heading" variant="headingXl" style={[textStyles.primary, styles.centered]}>
            {titleLine}
          </AppText>
        </RiseIn>
        <View style={styles.stats}>
          {stats.map((stat, index) => (
            <StatCardEntry key={stat.label} {...stat} index={index} enter={enter} />
          ))}
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styles.list}
          contentContainerStyle={[styles.listContent, { paddingBottom: FOOTER_HEIGHT + insets.bottom }]}
        >
          {!hideVocabSave && (
            <RiseIn progress={enter} during={LIST_HEADER_WIN} from={16}>
              <ListHeader
                count={vocab.length}
                saved={vocab.length > 0 && vocab.every(isSaved)}
                onSaveAll={() => saveAll(vocab)}
              />
            </RiseIn>
          )}
          {vocab.map((word, index) => (
            <VocabRowEntry
              // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes its order, and a word may come twice
              key={index}
              index={index}
              total={vocab.length}
              enter={enter}
              word={word.text}
              translation={word.translation ?? ''}
              language={language}
              saved={isSaved(word)}
              onSave={() => toggle(word)}
              hideSaveIcon={hideVocabSave}
            />
          ))}
        </ScrollView>
      </View>
      <BottomFade enter={enter} height={FOOTER_HEIGHT + insets.bottom} />
      {!hideCta && (
        <ResultsAction enter={enter}>
          <Button onPress={onContinue}>{t('common.continue')}</Button>
        </ResultsAction>
      )}
    </View>
  )
}

const STATS_FIRST_START = 0.68
const STATS_CARD_STAGGER = 0.07
const STATS_CARD_DURATION = 0.18

type StatCardEntryProps = StatEntry & { index: number; enter: SharedValue<number> }

/** The cards spring up one after another. */
export function StatCardEntry({ index, enter, ...stat }: StatCardEntryProps) {
  const start = STATS_FIRST_START + STATS_CARD_STAGGER * index
  const growth = useAnimatedStyle(() => ({
    transform: [{ scale: overshoot(progressIn(enter.get(), [start, start + STATS_CARD_DURATION])) }],
  }))
  return (
    <Animated.View style={[styles.stat, growth]}>
      <StatCard {...stat} style={styles.fullWidth} />
    </Animated.View>
  )
}

type ListHeaderProps = { count: number; saved: boolean; onSaveAll: () => void }

function ListHeader({ count, saved, onSaveAll }: ListHeaderProps) {
  const { t } = useLocalization()
  return (
    <View style={styles.listHeader}>
      <AppText variant="bodyLabelM" style={textStyles.secondary}>
        {t('new.conversation.stats.newVocab', { count: String(count) })}
      </AppText>
      <PressableFeedback hitSlop={spacing[8]} onPress={onSaveAll} style={styles.saveAll}>
        <AppText variant="bodyLabelM" style={textStyles.accent}>
          {t(saved ? 'new.conversation.stats.saved' : 'new.conversation.stats.saveAll')}
        </AppText>
        <Icon name="saveFill" size={20} color={primitive.brand.blue} />
      </PressableFeedback>
    </View>
  )
}

const ROW_RISE_START = 0.84
const ROW_RISE_DURATION = 0.1
/** The first and the last row start this far apart, however many there are. */
const ROW_RISE_SPREAD = 1 - ROW_RISE_DURATION - ROW_RISE_START

type VocabRowEntryProps = React.ComponentProps<typeof VocabListItem> & {
  index: number
  total: number
  enter: SharedValue<number>
}

export function VocabRowEntry({ index, total, enter, ...row }: VocabRowEntryProps) {
  const start = ROW_RISE_START + (index / Math.max(1, total - 1)) * ROW_RISE_SPREAD
  return (
    <RiseIn
      progress={enter}
      during={LIST_ITEM_FADE_WIN}
      riseDuring={[start, start + ROW_RISE_DURATION]}
      from={18}
      // A rising row never covers the one above it.
      style={{ zIndex: total - index }}
    >
      <VocabListItem {...row} />
    </RiseIn>
  )
}

/** The rows dissolve into the sheet behind the button. */
function BottomFade({ enter, height }: { enter: SharedValue<number>; height: number }) {
  const appearance = useAnimatedStyle(() => ({ opacity: progressIn(enter.get(), FOOTER_FADE_WIN) }))
  return (
    <Animated.View pointerEvents="none" style={[styles.fade, { height }, appearance]}>
      <LinearGradient colors={['rgba(250, 249, 247, 0)', colors.background.subtle]} style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: spacing[24] },
  header: { gap: spacing[8], paddingHorizontal: grid.margin },
  centered: { textAlign: 'center' },
  stats: { flexDirection: 'row', gap: spacing[8], paddingHorizontal: grid.margin },
  stat: { flex: 1 },
  fullWidth: { width: '100%' },
  list: { flex: 1 },
  listContent: { gap: spacing[8], paddingHorizontal: grid.margin, paddingTop: spacing[8] },
  listHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: spacing[8],
  },
  saveAll: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0 },
})
