/*
 * Stacks a scrolling column, a drawing canvas and touch targets, and keeps them in step by handing
 * them the same shared values. `useProgressViews` supplies the progress and scroll position of the
 * History view and of a chapter, plus the selected id, from which `progressContent` derives what
 * the canvas and the targets show. The practice has its own progress, imported from its store
 * module instead of created here. Opening the History view or the practice fades the main column,
 * and that opacity in turn decides whether a drag may move the page. The parent controls the open
 * views through `ref`.
 */
import { useRouter } from 'expo-router'
import { useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import { lazyScreen } from '@/core/lazyScreen'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ramp } from '@/design/motion/progress'
import { analytics } from '@/platform/services/analytics'
import { ShellMorphCanvas } from '@/shell-canvas/ShellMorphCanvas'
import { PracticeMorphChrome } from '@/vocabulary/practice/PracticeMorphChrome'
import { usePracticeSessionStore } from '@/vocabulary/practice/usePracticeSessionStore'
import { practiceProgress } from '@/vocabulary/practice/usePracticeShellStore'
import { ChapterTargets } from './ChapterTargets'
import { CornerButtons } from './CornerButtons'
import { DismissChevron } from './DismissChevron'
import { chapterCard } from './morph'
import type { PageProps } from './PageProps'
import { HistoryTargets } from './progress/HistoryTargets'
import { PRACTICE_CARD_HEIGHT, ProgressColumn } from './progress/ProgressColumn'
import { progressContent } from './progress/progressContent'
import { useColumnScroll } from './progress/useColumnScroll'
import { useProgressViews } from './progress/useProgressViews'
import { useCardTexts } from './useCardTexts'
import { useContentColumn } from './useContentColumn'
import { usePageDrag } from './usePageDrag'

/**
 * The loader resolves to the component itself, not to a module with a default export as
 * `React.lazy` expects. The viewer is rendered only while the badge is open.
 */
const ChapterCardViewer = lazyScreen(async () => (await import('./progress/ChapterCardViewer')).ChapterCardViewer)

/**
 * The page above the home, with what the learner has achieved. One canvas draws its cards, the History view and the
 * chapters.
 */
export function ProgressPage({ ref, reveal, position, onDismiss }: PageProps) {
  const { t } = useLocalization()
  const router = useRouter()
  const insets = useSafeAreaInsets()
  const column = useContentColumn()
  // Can be null. The chain and the past chapters are then empty, the card gets the `checklist`
  // icon, and `HistoryTargets` gets no active chapter id.
  const plan = usePlanStore((store) => store.plan)
  const mode = usePracticeSessionStore((store) => store.mode)
  // Top of the practice card, reported by `ProgressColumn` through `onPracticePlaced`, and 0 until
  // then. It is state, so a new position renders the canvas and the practice chrome again with the
  // new rectangle.
  const [practiceTop, setPracticeTop] = useState(0)

  const views = useProgressViews()
  const { historyProgress, chapterProgress, historyScroll, chapterScroll } = views
  // The canvas and `ChapterTargets` get this same value, so that both work with one position for
  // the top of the steps.
  const chapterStepsTop = useSharedValue(0)
  const content = progressContent(plan, views.selectedId)
  // `selectedChain` can be undefined, in which case `ChapterTargets` falls back to the active
  // chapter's `chain`. `badgeChapter` is undefined for a chapter that was stopped, and the badge
  // button then has no action.
  const { chain, selectedChain, badgeChapter } = content
  const cardTexts = useCardTexts(content.active.title)
  const scroll = useColumnScroll()
  const { isAtEnd } = scroll
  // The larger progress counts, so either view alone can fade the column, over the first 0.3 of
  // its opening. `chapterProgress` has no part in this.
  const mainOpacity = useDerivedValue(() => 1 - ramp(Math.max(historyProgress.get(), practiceProgress.get()), 0, 0.3))
  const drag = usePageDrag({
    homeDirection: -1,
    // The home lies below, so the drag that leads there is also the one that scrolls the column
    // further down. Without `isAtEnd`, the page could leave while there is still content to scroll
    // to. The opacity check keeps the page in place once the History view or the practice has
    // begun to cover the column.
    canDragPage: () => {
      'worklet'
      return isAtEnd.get() && mainOpacity.get() > 0.8
    },
    position,
    onDismiss,
  })
  // The position before scrolling. The canvas gets the scroll and centre offsets as separate
  // values, and `PracticeMorphChrome` gets them combined as `practiceOffset`, so adding the scroll
  // here would count it twice. With a centre offset of 40 and a scroll of 100, `practiceOffset` is
  // -60.
  const practiceCard = { x: column.left, y: practiceTop, width: column.width, height: PRACTICE_CARD_HEIGHT }
  /** The practice grows out of its card, so it needs the card's position after scrolling. */
  const practiceOffset = useDerivedValue(() => scroll.centerOffset.get() - scroll.offset.get())
  // Without a dependency list, the handle is renewed after each render of this page, so the parent
  // calls the functions of the latest render.
  useImperativeHandle(ref, () => ({ goBack: views.goBack, reset: views.reset }))

  function openConversations() {
    analytics.capture('conversation_history_opened', { source: 'progress' })
    router.navigate('/new/conversation-history')
  }

  // The order of the children matters, because later siblings lie over earlier ones. The touch
  // targets come after the canvas that draws what they cover, and the card viewer comes last, over
  // the whole page.
  return (
    <GestureDetector gesture={drag.pan}>
      <View {...drag.page} style={styles.page}>
        <ProgressColumn
          scroll={scroll}
          scrollGesture={drag.scroll}
          mainOpacity={mainOpacity}
          onOpenHistory={views.openHistory}
          onPracticePlaced={setPracticeTop}
        />
        <DismissChevron edge="bottom" mainOpacity={mainOpacity} onPress={onDismiss} />
        <ShellMorphCanvas
          historyProgress={historyProgress}
          chapterProgress={chapterProgress}
          practiceProgress={practiceProgress}
          scrollOffsetY={historyScroll.offset}
          chapterScrollY={chapterScroll.offset}
          homeScrollOffset={scroll.offset}
          compactRectYOffset={scroll.centerOffset}
          contentLeft={column.left}
          contentWidth={column.width}
          compactRect={chapterCard(column, insets.top)}
          title={t('new.home.history')}
          subtitle={cardTexts.subtitle}
          objectiveTitle={cardTexts.title}
          icon={plan ? content.active.icon : 'checklist'}
          chainSteps={chain}
          previousTitle={content.past[0]?.title}
          nextChapter={content.nextChapter}
          historyChapters={content.past}
          chapterDetail={content.detail}
          detailChainSteps={selectedChain}
          stackSourceRect={views.sourceRect}
          stackSourceIndex={views.sourceIndex}
          chapterStepsTop={chapterStepsTop}
          practiceCompactRect={practiceCard}
          practiceCompactTitle={t('widget.practice.title')}
          practiceSubtitleLeft={t('new.practice.types.vocabCoach')}
          practiceSubtitleRight={t('new.practice.types.quickReview')}
          practiceSubtitleLeftActive={mode === VOCAB_PRACTICE_TYPES.PRACTICE}
          textVisibility={reveal}
        />
        <HistoryTargets views={views} content={content} activeChapterId={plan?.active_chapter.id} />
        <ChapterTargets
          chapterProgress={chapterProgress}
          scroll={chapterScroll}
          detail={content.detail}
          steps={selectedChain ?? chain}
          stepsTop={chapterStepsTop}
        />
        <CornerButtons
          view="history"
          progress={historyProgress}
          coverProgress={chapterProgress}
          scroll={historyScroll.offset}
          onBack={views.goBack}
          action={{ icon: 'history', label: t('new.conversation.history.title'), onPress: openConversations }}
        />
        <CornerButtons
          view="chapter"
          progress={chapterProgress}
          scroll={chapterScroll.offset}
          onBack={views.goBack}
          action={
            badgeChapter && {
              icon: 'badge',
              label: t('new.objective.chapterComplete.title'),
              // Only sets a flag. The viewer below also needs `badgeChapter`, so a flag that is
              // still set shows nothing for a chapter without a badge.
              onPress: () => views.setBadgeOpen(true),
            }
          }
        />
        <PracticeMorphChrome compactRect={practiceCard} compactRectYOffset={practiceOffset} />
        {views.isBadgeOpen && badgeChapter && (
          <ChapterCardViewer chapter={badgeChapter} onClose={() => views.setBadgeOpen(false)} />
        )}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
