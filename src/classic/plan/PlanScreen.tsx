/*
 * Shows the plan from the store as one scrollable trail, or a loader while there is none. `Trail`
 * measures its visible area and the completed chapters, stays transparent until both are known,
 * and then jumps to the active chapter. It also owns the id of the open chapter, which a second
 * press, a tap elsewhere or the start of a drag resets. The dialog for a new plan is mounted
 * beside the trail and opened through a ref.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native'
import type { Plan } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { Pressable } from '@/platform/touch/Pressable'
import type { ActionModalHandle } from '../controls/ActionModal'
import { CircularLoader } from '../controls/CircularLoader'
import { CloseButton } from '../controls/CloseButton'
import { scaledFontSize } from '../controls/fonts'
import { PageTitle } from '../controls/PageTitle'
import { StyledText } from '../controls/StyledText'
import { useBackOrHome } from '../controls/useBackOrHome'
import { ChangePlanModal } from './ChangePlanModal'
import { ChapterCard } from './ChapterCard'
import { CompletedChapters } from './CompletedChapters'
import { DraftChapters } from './DraftChapters'

/** Transparent white. "transparent" is a transparent black, which makes the gradient grey on phones. */
const TRANSPARENT_WHITE = 'rgba(255, 255, 255, 0)'

/** The learner's plan: completed chapters at the top, then the active chapter, then the titles of later chapters. */
export function PlanScreen() {
  const { t } = useLocalization()
  const plan = usePlanStore((store) => store.plan)
  // The modal is rendered outside the condition on `plan`, so the button in the title works during
  // loading too.
  const changeModal = useRef<ActionModalHandle>(null)
  // `useBackOrHome` is a hook although it is called inside the JSX, so it must stay outside the
  // condition on `plan`.
  return (
    <View style={styles.screen}>
      <PageTitle
        style={styles.title}
        left={<CloseButton onPress={useBackOrHome()} />}
        right={
          <PressableFeedback onPress={() => changeModal.current?.present()}>
            <StyledText adjustsFontSizeToFit>{t('plan.change.entry')}</StyledText>
          </PressableFeedback>
        }
      >
        {t('plan.title')}
      </PageTitle>
      {plan ? (
        <>
          <Trail plan={plan} />
          <StyledText type="small" color="grey" style={styles.tip}>
            {t('plan.chapters.locked.tip')}
          </StyledText>
        </>
      ) : (
        <View style={styles.loader}>
          <CircularLoader variant="large" color="black" />
        </View>
      )}
      <ChangePlanModal ref={changeModal} />
    </View>
  )
}

/**
 * Mounted only while there is a plan, so it needs no checks for null. If the plan goes away and
 * comes back, the heights are measured anew and the trail starts at the active chapter again.
 */
function Trail({ plan: { completed_chapters, active_chapter } }: { plan: Plan }) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null)
  const [reviewedId, setReviewedId] = useState<number>()
  const [height, setHeight] = useState(0)
  // Undefined means not measured yet. 0 is a valid height, namely that of a plan without completed
  // chapters, so the two must be kept apart.
  const [completedHeight, setCompletedHeight] = useState<number>()
  const isMeasured = height > 0 && completedHeight !== undefined
  // Start at the active chapter. The completed chapters are above it, outside the visible area.
  useLayoutEffect(() => {
    // Runs before the frame in which the trail becomes visible, so the jump is not seen. It runs
    // again when the completed part changes its height, but not when only the visible area does.
    // If the completed chapters are 480 high and the visible area is 700, the part below is at
    // least 700, so the offset 480 can be reached.
    if (isMeasured) scrollView.current?.scrollTo({ y: completedHeight, animated: false })
  }, [isMeasured, completedHeight])
  // Browsers report the size 0 while another screen covers this one. Ignore it, so that the scroll position is kept.
  const handleHeightChange =
    (setHeightState: (height: number) => void) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      // The width is tested instead of the height, because an empty list of completed chapters
      // really has the height 0 but still has a width.
      if (layout.width > 0) setHeightState(layout.height)
    }
  // Shared by the drag and the closing layer. The jump above does not count as a drag, so it
  // leaves an open chapter alone.
  const closeReview = () => setReviewedId(undefined)
  return (
    <View onLayout={handleHeightChange(setHeight)} style={styles.body}>
      <ScrollView
        ref={scrollView}
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={!isMeasured && styles.unplaced}
        onScrollBeginDrag={closeReview}
        contentContainerStyle={styles.trail}
      >
        <View onLayout={handleHeightChange(setCompletedHeight)} style={styles.completed}>
          <CompletedChapters
            chapters={completed_chapters}
            expandedChapterId={reviewedId}
            onChapterPress={(id) => setReviewedId(id === reviewedId ? undefined : id)}
          />
        </View>
        {/* At least as high as the visible area, so that the active chapter can be scrolled to the top. */}
        <View style={[styles.ahead, { minHeight: height }]}>
          <ChapterCard chapter={active_chapter} />
          <DraftChapters draftChapters={active_chapter.draft_chapters} />
        </View>
        {reviewedId !== undefined && (
          <Pressable aria-hidden tabIndex={-1} onPress={closeReview} style={styles.closingLayer} />
        )}
      </ScrollView>
      <LinearGradient colors={['white', TRANSPARENT_WHITE]} style={[styles.fade, styles.topFade]} />
      <LinearGradient colors={[TRANSPARENT_WHITE, 'white']} style={[styles.fade, styles.bottomFade]} />
    </View>
  )
}

/**
 * The bottom padding of `ahead` equals the height of `bottomFade`, so the last title can be
 * scrolled out from under the gradient. The fades ignore touches, as they would otherwise block
 * scrolling and presses at the edges. `trail` has no top padding, so the height of the completed
 * part is exactly the offset of the active chapter.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  title: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 16, paddingVertical: 8 },
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tip: { paddingHorizontal: 16, paddingVertical: 12, textAlign: 'center' },
  body: { flex: 1 },
  unplaced: { opacity: 0 },
  trail: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingHorizontal: 24,
  },
  ahead: { paddingBottom: scaledFontSize(100) },
  // Above `closingLayer`, so that chapters get their taps. All other taps close the open chapter.
  completed: { zIndex: 1, pointerEvents: 'box-none' },
  closingLayer: StyleSheet.absoluteFill,
  fade: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  topFade: { top: 0, height: scaledFontSize(20) },
  bottomFade: { bottom: 0, height: scaledFontSize(100) },
})
