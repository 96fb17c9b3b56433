/*
 * Joins the conversation flows, the idle cards and the tutor canvas into one page. Each flow hook
 * works on the shared `stage`, and one flow at a time is chosen to supply the view, the close
 * action and the footer of the conversation. The idle cards start the objective or the chat, and
 * are told when something else occupies the stage. The top bar and the help sheets lie beside the
 * conversation and lead to the progress page or back into the conversation.
 */
import { useRef } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import type { ConversationHelpHandle } from '@/conversations/help/ConversationHelp'
import { lazyScreen } from '@/core/lazyScreen'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { useBackButton } from '@/platform/screens/useBackButton'
import { BrimoConversation } from '@/stage/conversation/BrimoConversation'
import { BrimoFlowCanvas } from '@/stage/tutor/BrimoFlowCanvas'
import { StaticBrimoPillsBody } from '@/stage/tutor/StaticBrimoPillsBody'
import { useCalibrationFlow } from '../flows/calibration/useCalibrationFlow'
import { useChatFlow } from '../flows/chat/useChatFlow'
import { StagePage, useCanvasSuspended } from '../flows/handoff/HandoffVisuals'
import { useOnboardingHandoffFlow } from '../flows/handoff/useOnboardingHandoffFlow'
import { useObjectiveFlow } from '../flows/objective/useObjectiveFlow'
import { IdleCard } from '../idle/IdleCard'
import { useIdleHome } from '../idle/useIdleHome'
import { HomeNavBar } from '../nav-bar/HomeNavBar'
import type { HomeData } from '../useHomeData'
import type { StageFlow } from './StageFlow'
import { useHomeFooter } from './useHomeFooter'
import type { HomeStage } from './useHomeStage'
import { useStageLayout } from './useStageLayout'

type Props = {
  data: HomeData
  stage: HomeStage
  /** Called when a conversation starts while another page is visible. */
  onShowStage: () => void
  onOpenProgress: () => void
  /**
   * Reached from the footer, which gets it as `onGoToPlan`.
   */
  onOpenPlan: () => void
}

/** The middle page of the home: the tutor, the idle cards, and all conversations that start here. */
export function HomeStageView({ data, stage, onShowStage, onOpenProgress, onOpenPlan }: Props) {
  const { width, height } = useWindowDimensions()
  const layout = useStageLayout(stage)
  // While a language is being added, the idle cards count as occupied. The canvas is also asked to
  // suspend, unless the handoff flow is active and needs it.
  const isAddingLanguage = useNewLanguageOnboardingStore((store) => store.active)
  const { conv, flowRef, conversationRef, conversationActive, showsConversation, canTalk, isHomeHidden } = stage
  const handoff = useOnboardingHandoffFlow(stage)
  const objective = useObjectiveFlow(stage, layout, data)
  const chat = useChatFlow(stage)
  const calibration = useCalibrationFlow(stage, onShowStage)
  // The order of the list is the priority: if handoff and chat are both active, handoff wins.
  // Without an active flow the objective is used even though it is inactive, so `flow` is never
  // undefined and its `active` must still be checked.
  const flow: StageFlow = [handoff, calibration, chat].find(({ active }) => active) ?? objective

  // Empty until the lazily loaded help is mounted. A press on the help button before that does
  // nothing.
  const helpRef = useRef<ConversationHelpHandle>(null)
  /** A start can be delayed by the tutor's animation. By then, another page may be visible. */
  const showAndStart = (start: () => void) => () => {
    // The page is brought into view before the flow starts, so that the conversation does not
    // begin out of sight.
    onShowStage()
    start()
  }
  // `flow.active` also covers the objective, because `flow` falls back to it.
  const idle = useIdleHome({
    data,
    occupied: conversationActive || flow.active || isAddingLanguage,
    onStartObjective: showAndStart(objective.start),
    onStartChat: showAndStart(chat.start),
  })
  // Each phase other than `none` counts, so the canvas stays raised and Back stays blocked until
  // the objective's completion is over.
  const isCelebrating = objective.view.completePhase !== 'none'
  // During the celebration Back does nothing, because it would skip the results.
  const goBack = isCelebrating ? undefined : (flow.view.onBackPress ?? flow.close)
  // The condition leaves out the celebration on purpose of the rule above: the handler stays on,
  // and its optional call then does nothing. Otherwise a flow's own `onBackPress` goes before its
  // `close`, and a flow without `close` does not turn the handler on.
  useBackButton(conversationActive && !!flow.close, () => goBack?.())
  const footer = useHomeFooter({ stage, layout, flow, onGoToPlan: onOpenPlan })

  // `flow.view` is spread last, so a flow can override the props before it. Help is offered only
  // while the objective is the chosen flow, and the close button is hidden when the flow has no
  // `close`.
  return (
    <StagePage creamProgress={handoff.bgCreamProgress}>
      <BrimoFlowCanvas
        ref={flowRef}
        style={[styles.canvas, { width, height }, isCelebrating && styles.celebration]}
        coreOverlay={<IdleCard idle={idle} data={data} layout={layout} hidden={isHomeHidden} />}
        coreOverlayY={layout.overlayY}
        coreOffsetY={idle.coreOffsetY}
        suspended={useCanvasSuspended(isAddingLanguage && !handoff.active)}
        onPhaseChange={stage.onCanvasPhaseChange}
        onStartHandoffFallback={stage.onConversationTutorReady}
        celebration={objective.celebration}
      />
      {handoff.signoutStaticPillsActive && <StaticBrimoPillsBody slideProgress={handoff.signoutPillsAtHome} />}
      <BrimoConversation
        ref={conversationRef}
        api={conv}
        active={showsConversation}
        interactive={canTalk}
        conversationProgress={stage.conversationProgress}
        bodyOffsetYProgress={stage.bodyOffsetYProgress}
        brimoBodyStyle={layout.conversationTutorStyle}
        onBrimoBodyReady={stage.onConversationTutorReady}
        closeHidden={!flow.close}
        onClose={flow.close}
        onHelp={flow === objective ? () => helpRef.current?.open() : undefined}
        footer={footer}
        {...flow.view}
      />
      {chat.active && <ChatTopics topics={chat.topics} />}
      <ConversationHelp ref={helpRef} conv={conv} />
      <ReachableWhile shown={layout.isTopBarReachable} style={[styles.navBar, layout.topBarStyle]}>
        <HomeNavBar
          leftPill={data.leftPill}
          rightPill={data.rightPill}
          onExpandPress={onOpenProgress}
          pillsAnimatedStyle={layout.topBarPillsStyle}
        />
      </ReachableWhile>
    </StagePage>
  )
}

/**
 * Loaded with a dynamic import. The import at the top of the module brings in only the handle's
 * type, and importing a value there would load the help together with this page.
 */
const ConversationHelp = lazyScreen(
  async () => (await import('@/conversations/help/ConversationHelp')).ConversationHelp,
)
const ChatTopics = lazyScreen(async () => (await import('../flows/chat/ChatTopics')).ChatTopics)

/**
 * The top bar has the same `zIndex` as the celebrating canvas. It stays in front because it is
 * rendered later.
 */
const styles = StyleSheet.create({
  canvas: { position: 'absolute', top: 0, left: 0, flex: undefined },
  // In front of the conversation and its footer, but behind the conversation's header.
  celebration: { zIndex: 6 },
  navBar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 6 },
})
