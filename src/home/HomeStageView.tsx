/*
 * Draws the tutor's stage and joins the flows that act on it. The caller supplies `stage`, `data`
 * and `handoff`; the layout is derived from `stage`, the objective flow from both `stage` and
 * layout, and the idle home and the footer from the objective flow, so the hooks run in that
 * order. The canvas reports its phases back to the objective flow, whose `completePhase` then
 * drives the canvas layer, the conversation and the footer. While a handoff is active, the close
 * and help buttons are hidden, the transcript is off and the idle home counts as occupied.
 */
import { type ReactNode, useRef } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { colors } from '@/design/tokens'
import { useNewLanguageOnboardingStore } from '@/onboarding/useNewLanguageOnboardingStore'
import { useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
import { BrimoConversation } from '@/stage/BrimoConversation'
import { BrimoFlowCanvas } from '@/stage/BrimoFlowCanvas'
import { BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y } from '@/stage/pillConstants'
import { StaticBrimoPillsBody } from '@/stage/StaticBrimoPills'
import { useBrimoCoverStage } from '@/stage/useBrimoCoverStage'
import { conversationWave } from '@/stage/useConversationFooter'
import { CONVERSATION_COMPLETE_SCRIPT_KEYS } from './conversationConstants'
import { ConversationHelp, type ConversationHelpHandle } from './flows/ConversationHelp'
import { useFooterLabelState } from './flows/useFooterLabelState'
import { useObjectiveFlow } from './flows/useObjectiveFlow'
import type { useOnboardingHandoffFlow } from './flows/useOnboardingHandoffFlow'
import { IdleCard } from './idle/IdleCard'
import { useIdleHome } from './idle/useIdleHome'
import { HomeNavBar } from './nav-bar/HomeNavBar'
import type { useHomeData } from './useHomeData'
import type { HomeStage } from './useHomeStage'
import { useStageLayout } from './useStageLayout'

/** Shown in turn while a plan is made; the last one stays. */
const BUILDING_LINES = [
  'new.onboarding.building.journey',
  'new.onboarding.building.chapter',
  'new.onboarding.building.level',
  'new.onboarding.building.almostReady',
] as const
/**
 * Holds just the timing, in milliseconds. The texts are added during render, because they need the
 * translator.
 */
const BUILDING_PACE = { firstDelayMs: 0, holdMs: 2400, fadeMs: 280, holdLast: true }

/**
 * A slightly underdamped spring: critical damping would be 2 × √(110 × 1) ≈ 21, so 18 gives a
 * ratio of about 0.86 and an overshoot of roughly half a percent. It is passed on only while a
 * handoff is active; otherwise the override is undefined.
 */
const HANDOFF_DESCENT = { damping: 18, stiffness: 110, mass: 1 }

type Props = {
  data: ReturnType<typeof useHomeData>
  /**
   * Carries the refs that are attached to the canvas and the conversation below, as well as the
   * progress values that move them. Both components therefore stay mounted in the idle home too.
   */
  stage: HomeStage
  handoff: ReturnType<typeof useOnboardingHandoffFlow>
  onOpenProgress: () => void
  onOpenPlan: () => void
}

/** The tutor's stage: the idle home, and every conversation that the learner starts from it. */
export function HomeStageView({ data, stage, handoff, onOpenProgress, onOpenPlan }: Props) {
  const { t } = useLocalization()
  const { width, height } = useWindowDimensions()
  const layout = useStageLayout(stage)
  const addsLanguage = useNewLanguageOnboardingStore((store) => store.active)
  const { handoffActive } = handoff
  // Comes before the idle home and the footer, since both take values from it.
  const objective = useObjectiveFlow(stage, layout, data)
  // Opens the help sheet imperatively, so this view keeps no state for it. A press while the ref
  // is empty does nothing.
  const help = useRef<ConversationHelpHandle>(null)
  // One reason is enough to count as occupied: when another language is being added, the value is
  // true even though no conversation runs on this stage.
  const idle = useIdleHome({
    data,
    occupied: stage.conversationActive || handoffActive || addsLanguage,
    onStartObjective: objective.handleStartObjective,
  })
  // Called on each render, even when `presentsConversationChrome` leaves the footer undefined,
  // because a hook can't be conditional. The result is spread last into the footer, so a key that
  // it shares with `width`, `style` or `wave` would win.
  const footer = useFooterLabelState({
    stage,
    layout,
    completePhase: objective.completePhase,
    onGoToPlan: onOpenPlan,
    suppressTranscriptHandle: handoffActive,
  })
  const { completedObjectiveTitle: completedTitle } = objective

  return (
    <StagePage creamProgress={handoff.bgCreamProgress}>
      <BrimoFlowCanvas
        ref={stage.flowRef}
        style={[styles.canvas, { width, height }, objective.completePhase !== 'none' && styles.celebration]}
        coreOverlay={<IdleCard idle={idle} data={data} layout={layout} />}
        coreOverlayY={layout.overlayY}
        coreOffsetY={idle.coreOffsetY}
        pillsActive={false}
        pillsVisible={false}
        coreVisible={false}
        suspended={useCanvasSuspended(addsLanguage && !handoffActive)}
        onPhaseChange={objective.onCanvasPhaseChange}
        onStartHandoffFallback={objective.handleChromeBrimoBodyReady}
        conversationCompleteRecapLines={CONVERSATION_COMPLETE_SCRIPT_KEYS.map((key) => t(key))}
        congratsBody={t('new.conversation.complete.greeting', { name: data.displayName }).trim()}
        congratsTitle={
          completedTitle ? t('new.conversation.complete.objectiveComplete', { title: completedTitle }) : undefined
        }
        onCompleteStateChange={objective.handleCompleteStateChange}
        onConversationCompleteFinishLoading={objective.handleConversationCompleteFinishLoading}
      />
      {handoff.signoutStaticPillsActive && <SignoutPills atHome={handoff.signoutPillsAtHome} />}
      <BrimoConversation
        ref={stage.conversationRef}
        api={stage.conv}
        active={stage.conversationSettled}
        interactive={stage.conversationSettled}
        conversationProgress={stage.lp}
        bodyOffsetYProgress={stage.bodyOffsetYProgress}
        brimoBodyStyle={layout.chromeBrimoBodyStyle}
        onBrimoBodyReady={objective.handleChromeBrimoBodyReady}
        completePhase={objective.completePhase}
        onClose={objective.resetToHome}
        onHelp={() => help.current?.open()}
        closeHidden={handoffActive}
        helpHidden={handoffActive}
        enableTranscript={!handoffActive}
        turnHandoffEnabled={!handoff.presentsConversationChrome}
        forceHeaderMorph={handoff.forceHeaderPinned}
        forceHeaderMorphType="normal"
        forceCoreMorph={handoff.forceCorePinned}
        descendSpringOverride={handoffActive ? HANDOFF_DESCENT : undefined}
        onCoreViewReady={handoff.handleHomeCoreViewReady}
        recapSequence={
          handoff.buildingShown ? { ...BUILDING_PACE, lines: BUILDING_LINES.map((key) => t(key)) } : undefined
        }
        footer={
          handoff.presentsConversationChrome
            ? undefined
            : {
                width,
                style: layout.conversationFooterTranscriptStyle,
                wave: conversationWave(stage.conv),
                ...footer,
              }
        }
      />
      <ConversationHelp ref={help} conv={stage.conv} />
      <Animated.View
        pointerEvents={stage.inConversation ? 'none' : 'box-none'}
        style={[styles.navBar, layout.homeHeaderAnimStyle]}
      >
        <HomeNavBar
          leftPill={data.leftPill}
          rightPill={data.rightPill}
          onExpandPress={onOpenProgress}
          pillsAnimatedStyle={layout.pillsRevealStyle}
        />
      </Animated.View>
    </StagePage>
  )
}

/** White, but the cream of the onboarding while a new learner arrives. */
function StagePage({ creamProgress, children }: { creamProgress: SharedValue<number>; children: ReactNode }) {
  // Reads the shared value inside the animated style, so the colour follows it without a React
  // render: 0 gives the default background, 1 the subtle one, and 0.5 a blend of the two.
  const style = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      creamProgress.get(),
      [0, 1],
      [colors.background.default, colors.background.subtle],
    ),
  }))
  return <Animated.View style={[styles.page, style]}>{children}</Animated.View>
}

/** Sinks from the home's place into that of a conversation, where the next surface takes over. */
function SignoutPills({ atHome }: { atHome: SharedValue<number> }) {
  // Mounted just while `signoutStaticPillsActive` is true, so this hook doesn't run for the rest
  // of the stage's life.
  const { coverScale, stageStyle } = useBrimoCoverStage()
  return (
    <StaticBrimoPillsBody
      coverScale={coverScale}
      stageStyle={stageStyle}
      pillBbox={BRIMO_PILL_BBOX}
      bodyTranslateY={BRIMO_PILL_BODY_TRANSLATE_Y}
      slideProgress={atHome}
    />
  )
}

/** The character rests while it is hidden: under the talk that adds a language, or before a returning learner's reveal. */
function useCanvasSuspended(hidden: boolean) {
  // Both conditions must hold: 'teleported' in the mode 'returning-user-signin' suspends the
  // canvas, but the same phase in another mode leaves the decision to `hidden`.
  const isPrepared = useOnboardingHomeHandoffStore(
    ({ mode, phase }) => mode === 'returning-user-signin' && (phase === 'teleported' || phase === 'home-staged'),
  )
  // The store is read before this line so that a true `hidden` can't short-circuit past a hook
  // call.
  return hidden || isPrepared
}

/**
 * The stacking order matters: during a celebration the canvas rises to 5, still below the
 * navigation bar at 6. In a conversation the bar stays mounted on top, so its `pointerEvents`
 * become 'none' to let touches through.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  canvas: { position: 'absolute', top: 0, left: 0, flex: undefined },
  // Above the conversation, whose header stays a little longer.
  celebration: { zIndex: 5 },
  navBar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 6 },
})
