/*
 * Puts the three pages of the home into one vertical pager and connects them. The pager's state
 * decides which page is visible, and its `goTo` functions are handed to the pages and the stage as
 * callbacks. In the other direction, the screen reaches into the pages and the sheet through refs,
 * to go back, reset or open them. A conversation or an open practice locks the pager.
 */
import { useEffect, useRef } from 'react'
import { useCalibrationStartRequest } from '@/conversations/calibration/useCalibrationStartRequest'
import { lazyScreen } from '@/core/lazyScreen'
import { ScreenBoundary } from '@/design/layout/ScreenBoundary'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { StatusBar } from '@/platform/screens/StatusBar'
import { analytics } from '@/platform/services/analytics'
import { usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { NewLanguageLayer } from './NewLanguageLayer'
import { PAGES, useHomePager } from './pager/useHomePager'
import { VerticalPager } from './pager/VerticalPager'
import type { PageHandle } from './pages/PageProps'
import { HomeStageView } from './stage/HomeStageView'
import { useHomeStage } from './stage/useHomeStage'
import { useHomeData } from './useHomeData'
import { usePracticeRequests } from './usePracticeRequests'

/** The home: the tutor's stage, with the progress page above it and the plan page below. */
export function HomeScreen() {
  // Null until the lazily loaded sheet has mounted. A press on the flag before that does nothing.
  const learningSheet = useRef<BottomSheetHandle>(null)
  const data = useHomeData({ onFlagPress: () => learningSheet.current?.present() })
  const stage = useHomeStage()
  const progressPage = useRef<PageHandle>(null)
  const planPage = useRef<PageHandle>(null)
  const { phase, close } = usePracticeShellStore()
  const isPractising = phase !== 'closed'
  // `closeOpenView` returns true if it had something to close. An open practice comes first, and
  // the pages are then left as they are. Otherwise the plan page is asked only if the progress
  // page had nothing to go back from. A page that hasn't loaded counts as having nothing open.
  const pager = useHomePager({
    locked: stage.conversationActive || isPractising,
    closeOpenView() {
      if (isPractising) close()
      return isPractising || !!(progressPage.current?.goBack() || planPage.current?.goBack())
    },
  })
  // A request for practice first returns the progress page to its initial state, then moves there
  // unless it is already the current page.
  usePracticeRequests(() => {
    progressPage.current?.reset()
    if (pager.currentPage !== PAGES.progress) pager.goToProgress()
  })
  // Depends on the current page alone, so other renders while the plan is open don't count as
  // another view.
  useEffect(() => {
    if (pager.currentPage === PAGES.plan) analytics.capture('plan_viewed', { source: 'new_home_pager' })
  }, [pager.currentPage])

  return (
    <>
      <StatusBar style="dark" />
      <VerticalPager
        position={pager.position}
        currentPage={pager.currentPage}
        isCovered={useNewLanguageOnboardingStore((store) => store.active)}
        draggable={pager.draggable}
        onPageSelected={pager.onPageSelected}
        onWheel={pager.onWheel}
      >
        <ScreenBoundary onGoHome={pager.goToHome}>
          <ProgressPage
            ref={progressPage}
            reveal={pager.progressReveal}
            position={pager.position}
            onDismiss={pager.goToHome}
          />
        </ScreenBoundary>
        <HomeStageView
          data={data}
          stage={stage}
          onShowStage={pager.goToHome}
          onOpenProgress={pager.goToProgress}
          onOpenPlan={pager.goToPlan}
        />
        <ScreenBoundary onGoHome={pager.goToHome}>
          <PlanPage
            ref={planPage}
            reveal={pager.planReveal}
            position={pager.position}
            onDismiss={pager.goToHome}
            onStartCalibration={() => useCalibrationStartRequest.getState().request()}
          />
        </ScreenBoundary>
      </VerticalPager>
      <LearningSheet ref={learningSheet} />
      <NewLanguageLayer />
    </>
  )
}

// Loaded after the stage, which is visible first.
const ProgressPage = lazyScreen(async () => (await import('./pages/ProgressPage')).ProgressPage)
/**
 * Declared below `HomeScreen`, which reads these constants only when it renders, after the whole
 * module has run.
 */
const PlanPage = lazyScreen(async () => (await import('./pages/PlanPage')).PlanPage)
const LearningSheet = lazyScreen(async () => (await import('./learning-language/LearningSheet')).LearningSheet)
