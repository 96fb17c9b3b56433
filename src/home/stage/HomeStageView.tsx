import { useRef } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated from 'react-native-reanimated'
import { ConversationHelp, type ConversationHelpHandle } from '@/conversations/help/ConversationHelp'
import { useLocalization } from '@/core/texts/useLocalization'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { BrimoConversation } from '@/stage/conversation/BrimoConversation'
import { conversationWave } from '@/stage/conversation/useConversationFooter'
import { BrimoFlowCanvas } from '@/stage/tutor/BrimoFlowCanvas'
import { StaticBrimoPillsBody } from '@/stage/tutor/StaticBrimoPillsBody'
import { buildingLines, StagePage, useCanvasSuspended } from '../flows/handoff/HandoffVisuals'
import type { useOnboardingHandoffFlow } from '../flows/handoff/useOnboardingHandoffFlow'
import { useObjectiveFlow } from '../flows/objective/useObjectiveFlow'
import { IdleCard } from '../idle/IdleCard'
import { useIdleHome } from '../idle/useIdleHome'
import { HomeNavBar } from '../nav-bar/HomeNavBar'
import type { useHomeData } from '../useHomeData'
import { CONVERSATION_COMPLETE_SCRIPT_KEYS } from './conversationConstants'
import { useFooterLabelState } from './useFooterLabelState'
import type { HomeStage } from './useHomeStage'
import { useStageLayout } from './useStageLayout'

const HANDOFF_DESCENT = { damping: 18, stiffness: 110, mass: 1 }

type Props = {
  data: ReturnType<typeof useHomeData>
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
  const {
    flowRef,
    conversationRef,
    lp,
    bodyOffsetYProgress,
    conv,
    conversationActive,
    conversationSettled,
    inConversation,
  } = stage
  const { handoffActive } = handoff
  const objective = useObjectiveFlow(stage, layout, data)
  const help = useRef<ConversationHelpHandle>(null)
  const idle = useIdleHome({
    data,
    occupied: conversationActive || handoffActive || addsLanguage,
    onStartObjective: objective.handleStartObjective,
  })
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
        ref={flowRef}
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
      {handoff.signoutStaticPillsActive && <StaticBrimoPillsBody slideProgress={handoff.signoutPillsAtHome} />}
      <BrimoConversation
        ref={conversationRef}
        api={conv}
        active={conversationSettled}
        interactive={conversationSettled}
        conversationProgress={lp}
        bodyOffsetYProgress={bodyOffsetYProgress}
        brimoBodyStyle={layout.chromeBrimoBodyStyle}
        onBrimoBodyReady={objective.handleChromeBrimoBodyReady}
        completePhase={objective.completePhase}
        onClose={objective.resetToHome}
        onHelp={() => help.current?.open()}
        closeHidden={handoffActive}
        helpHidden={handoffActive}
        enableTranscript={!handoffActive}
        turnHandoffEnabled={!handoff.presentsConversationChrome}
        pose={handoff.pose}
        descendSpringOverride={handoffActive ? HANDOFF_DESCENT : undefined}
        onCoreViewReady={handoff.handleHomeCoreViewReady}
        recapSequence={handoff.buildingShown ? buildingLines(t) : undefined}
        footer={
          handoff.presentsConversationChrome
            ? undefined
            : {
                width,
                style: layout.conversationFooterTranscriptStyle,
                wave: conversationWave(conv),
                ...footer,
              }
        }
      />
      <ConversationHelp ref={help} conv={conv} />
      <Animated.View
        pointerEvents={inConversation ? 'none' : 'box-none'}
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

const styles = StyleSheet.create({
  canvas: { position: 'absolute', top: 0, left: 0, flex: undefined },
  // Above the conversation, whose header stays a little longer.
  celebration: { zIndex: 5 },
  navBar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 6 },
})
