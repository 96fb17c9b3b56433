/*
 * Shows the learner's plan as one canvas with invisible touch targets in front of it.
 * `chapterProgress` drives the page: opening the active chapter moves it to 1 with a spring, and
 * going back moves it to 0. The canvas, both sets of targets, the chevron and the corner buttons
 * read it directly, so the morph needs no renders. Two scroll offsets, one for the plan and one
 * for the chapter, are shared with the canvas in the same way.
 */
import { useImperativeHandle } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue, useSharedValue, withSpring } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ramp } from '@/design/motion/progress'
import { colors } from '@/design/tokens'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { analytics } from '@/platform/services/analytics'
import type { ChapterIcon } from '@/shell-canvas/chapters'
import { ShellMorphCanvas } from '@/shell-canvas/ShellMorphCanvas'
import { ChapterTargets } from './ChapterTargets'
import { CornerButtons } from './CornerButtons'
import { DismissChevron } from './DismissChevron'
import { chapterCard, HALF_OPEN_PROGRESS, MORPH_SPRING, OPEN_CHAPTER_PROGRESS, OPENING_PROGRESS } from './morph'
import type { PageProps } from './PageProps'
import { PlanTargets } from './plan/PlanTargets'
import { usePlanLayout } from './plan/usePlanLayout'
import { progressContent } from './progress/progressContent'
import { TargetScrollView, useTargetScroll } from './TargetScrollView'
import { useCardTexts } from './useCardTexts'
import { usePageDrag } from './usePageDrag'

/** Top part of the window in which a drag always moves the page, even if the plan is scrolled. */
const TOP_STRIP = 0.2

const CHAPTER_ICON: ChapterIcon = 'success'

type Props = PageProps & { onStartCalibration: () => void }

/**
 * The page below the home, with the plan's active chapter, the learner's goals and the button that changes the plan.
 */
export function PlanPage({ ref, reveal, position, onDismiss, onStartCalibration }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const plan = usePlanStore((store) => store.plan)
  // Also called while `plan` is null, so the page has content to draw before a plan exists.
  const { chain, nextChapter, active } = progressContent(plan)
  const detail = { ...active, icon: CHAPTER_ICON }
  const cardTexts = useCardTexts(detail.title)
  const layout = usePlanLayout(chain.length, !!nextChapter)
  const { column } = layout

  /** Always 1, because this page looks like the History view without its title. */
  const historyProgress = useSharedValue(1)
  /** How far the active chapter is open, from 0 to 1. */
  const chapterProgress = useSharedValue(0)
  // The exact opposite of `shown` in `ChapterTargets`, which tests for a value above the same
  // limit. So either the plan's targets or the chapter's are reachable, but not both.
  const isPlanShown = useDerivedValue(() => chapterProgress.get() <= OPEN_CHAPTER_PROGRESS)
  // Goes to both the canvas and `ChapterTargets`, so that the touch targets begin where the steps
  // are drawn.
  const chapterStepsTop = useSharedValue(0)
  const chapterScroll = useTargetScroll()
  const planScroll = useTargetScroll()
  const { offset: planOffset } = planScroll
  // Fades early in the opening. `DismissChevron` is already gone when this falls to 0.5, so it
  // can't be pressed over an open chapter.
  const mainOpacity = useDerivedValue(() => 1 - ramp(chapterProgress.get(), 0, 0.3))
  const drag = usePageDrag({
    homeDirection: 1,
    // Decides whether a drag moves the page or is left to the scroll view. In a window 800 high, a
    // drag that starts at 160 or above it can move the page even if the plan is scrolled. Further
    // down, the plan has to be at its top.
    canDragPage: (startY) => {
      'worklet'
      const isChapterOpen = chapterProgress.get() > OPENING_PROGRESS
      const startsInTopStrip = startY !== undefined && startY <= height * TOP_STRIP
      // Allows an offset of up to 1, so a tiny remainder of scrolling doesn't block the drag.
      const isAtTop = planOffset.get() <= 1
      return !isChapterOpen && (startsInTopStrip || isAtTop)
    },
    position,
    onDismiss,
  })

  function openChapter() {
    // Ignores a second tap while the chapter opens, which would otherwise report it twice and
    // scroll it back to the top.
    if (chapterProgress.get() > OPENING_PROGRESS) return
    analytics.capture('chapter_shown', { source: 'plan', chapter_id: plan?.active_chapter.id ?? null })
    // The chapter's offset survives closing, so without this it would reopen where the learner
    // left it.
    chapterScroll.scrollToTop()
    chapterProgress.set(withSpring(1, MORPH_SPRING))
  }

  // The result tells the caller whether the step back was used up here. If the chapter is half
  // open or less, nothing happens and the result is false, so the caller can leave the page
  // instead. This also applies while the chapter is closing.
  function goBack() {
    const isOpen = chapterProgress.get() > HALF_OPEN_PROGRESS
    if (isOpen) chapterProgress.set(withSpring(0, MORPH_SPRING))
    return isOpen
  }
  // `reset` sets the value without a spring, which also stops an animation that is still running.
  useImperativeHandle(ref, () => ({ goBack, reset: () => chapterProgress.set(0) }))

  // The outer detector moves the whole page and the inner one belongs to the plan's scroll view,
  // so both gestures from `usePageDrag` have to be attached. The canvas comes first and the
  // targets lie over it. The chevron and the corner buttons come last, so that the scroll views
  // don't take their taps.
  return (
    <GestureDetector gesture={drag.pan}>
      <View {...drag.page} style={styles.page}>
        <ShellMorphCanvas
          historyProgress={historyProgress}
          chapterProgress={chapterProgress}
          scrollOffsetY={planOffset}
          chapterScrollY={chapterScroll.offset}
          contentLeft={column.left}
          contentWidth={column.width}
          compactRect={chapterCard(column, insets.top)}
          title=""
          subtitle={cardTexts.subtitle}
          objectiveTitle={cardTexts.title}
          icon={plan ? CHAPTER_ICON : 'checklist'}
          chainSteps={chain}
          nextChapter={nextChapter}
          chapterDetail={detail}
          chapterShellShadow
          chapterStepsTop={chapterStepsTop}
          shellColor={colors.background.subtle}
          cardTopOffset={layout.cardTopOffset}
          goalsWidget={{ title: t('widget.goals.title') }}
          pulseGate={reveal}
          textVisibility={reveal}
        />
        <ReachableWhile shown={isPlanShown} style={StyleSheet.absoluteFill}>
          <GestureDetector gesture={drag.scroll}>
            <TargetScrollView scroll={planScroll} height={layout.height}>
              <PlanTargets
                chain={chain}
                title={detail.title}
                layout={layout}
                chapterProgress={chapterProgress}
                onOpenChapter={openChapter}
                onStartCalibration={onStartCalibration}
              />
            </TargetScrollView>
          </GestureDetector>
        </ReachableWhile>
        <ChapterTargets
          chapterProgress={chapterProgress}
          scroll={chapterScroll}
          detail={detail}
          steps={chain}
          stepsTop={chapterStepsTop}
        />
        <DismissChevron edge="top" mainOpacity={mainOpacity} onPress={onDismiss} />
        <CornerButtons view="chapter" progress={chapterProgress} scroll={chapterScroll.offset} onBack={goBack} />
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
