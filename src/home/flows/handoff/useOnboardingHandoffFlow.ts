import { useEffect, useEffectEvent, useState } from 'react'
import { useAnimatedReaction, useSharedValue, withDelay, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/motion/useTimers'
import {
  isHandoffActivePhase,
  type OnboardingHandoffPhase,
  useOnboardingHomeHandoffStore,
} from '@/handoff/useOnboardingHomeHandoffStore'
import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'
import { CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { BRIMO_HAND_OVER_SPRING, BRIMO_HOME_SLIDE_SPRING } from '@/stage/tutor/pillConstants'
import { showIdlePose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { SOFT_DESCENT, type StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { buildingLines } from './HandoffVisuals'

/** If the plan is ready earlier, the lines about it are not shown. */
const BUILDING_DELAY_MS = 500
const SIGNOUT_LIFT_DELAY_MS = 360
const SIGNOUT_PILLS_DELAY_MS = 640

/**
 * Moves the home's stage during a handoff, as `useOnboardingHomeHandoffStore` requires. The stage first looks like
 * the screen that the learner leaves, and returns to its normal layout at the end.
 */
export function useOnboardingHandoffFlow(stage: HomeStage) {
  const { conversationProgress, flowRef } = stage
  const phase = useOnboardingHomeHandoffStore((store) => store.phase)
  const mode = useOnboardingHomeHandoffStore((store) => store.mode)
  const [pose, setPose] = useState<BrimoConversationProps['pose']>('free')
  const [buildingShown, setBuildingShown] = useState(false)
  /** Background of the stage. 0: white. 1: the cream colour of the onboarding. */
  const bgCreamProgress = useSharedValue(0)
  /** Position of the pills during a sign-out. 0: as in a conversation. 1: as on the home. */
  const signoutPillsAtHome = useSharedValue(1)
  const timers = useTimers()
  const { t } = useLocalization()

  /**
   * Reports that the stage looks like the screen that the learner leaves. Call this whenever that may be the case: only
   * the first call has an effect. Waits for one frame, so that the handoff overlay first receives the phase
   * "teleported".
   */
  const reportReady = () => timers.nextFrame(useOnboardingHomeHandoffStore.getState().markHomeReady)

  function liftForSignOut() {
    showIdlePose()
    flowRef.current?.enterConversationMode()
    conversationProgress.set(withDelay(SIGNOUT_LIFT_DELAY_MS, withSpring(1, CONVERSATION_SPRING)))
    signoutPillsAtHome.set(1)
    const { signalSignoutAnimationDone } = useOnboardingHomeHandoffStore.getState()
    // The pills move last. They end where the intro shows its tutor.
    signoutPillsAtHome.set(
      withDelay(
        SIGNOUT_PILLS_DELAY_MS,
        withSpring(0, BRIMO_HAND_OVER_SPRING, () => scheduleOnRN(signalSignoutAnimationDone)),
      ),
    )
  }

  function showTutorInHeader() {
    setPose('header')
    bgCreamProgress.set(1)
    showIdlePose()
    stage.enter({ inPlace: true })
  }

  function showBuildingLines() {
    setPose('core')
    timers.after(BUILDING_DELAY_MS, () => setBuildingShown(true))
  }

  function finishHandoff() {
    setPose('free')
    const { phase, finish } = useOnboardingHomeHandoffStore.getState()
    if (phase === 'finishing') finish()
  }

  function returnHome() {
    timers.clear()
    bgCreamProgress.set(withSpring(0, BRIMO_HOME_SLIDE_SPRING))
    if (useOnboardingHomeHandoffStore.getState().mode === 'returning-user-signin') {
      flowRef.current?.prepareHomeCoreForReveal()
      conversationProgress.set(withSpring(0, CONVERSATION_SPRING))
    } else {
      // Read this now: it is reset when the lines about the plan disappear.
      const { paused } = useBrimoCoreStore.getState()
      void stage.goHome({ slideLiveCore: paused }).then(finishHandoff)
    }
    setBuildingShown(false)
  }

  const onPhase = useEffectEvent((previousPhase?: OnboardingHandoffPhase) => {
    const { phase, mode, cancelPose } = useOnboardingHomeHandoffStore.getState()
    const isTutorInBody = mode === 'returning-user-signin' || cancelPose === 'body'
    switch (phase) {
      case 'prewarm':
        if (isTutorInBody) conversationProgress.set(1)
        break
      case 'teleported':
        if (mode === 'returning-user-signout') return liftForSignOut()
        if (!isTutorInBody) return showTutorInHeader()
        conversationProgress.set(1)
        reportReady()
        break
      case 'building':
        return showBuildingLines()
      case 'finishing':
        return returnHome()
      case 'idle':
        // The handoff was cancelled, so return the stage to its normal layout.
        if (previousPhase && isHandoffActivePhase(previousPhase)) returnHome()
    }
  })
  // Subscribe to the store, because React may not render the home while another screen covers it.
  useEffect(() => {
    onPhase()
    return useOnboardingHomeHandoffStore.subscribe((now, before) => {
      if (now.phase !== before.phase) onPhase(before.phase)
    })
  }, [])

  const onLowered = () => {
    const { phase, mode } = useOnboardingHomeHandoffStore.getState()
    if (phase === 'finishing' && mode === 'returning-user-signin') finishHandoff()
  }
  const onLifted = () => {
    const { phase, mode } = useOnboardingHomeHandoffStore.getState()
    if (phase !== 'teleported' || mode === 'returning-user-signout') return
    // The rest of the movement is invisible, but the spring would need seconds to end.
    stage.settle()
    reportReady()
  }
  useAnimatedReaction(
    () => getTutorPlace(conversationProgress.get()),
    (place, before) => {
      // `before` is null in the first call. If the home mounted without animations, `conversationProgress` may already
      // be at its end, so only "home" counts in that call.
      if (place === before || (before === null && place !== 'home')) return
      if (place === 'home') scheduleOnRN(onLowered)
      if (place === 'lifted') scheduleOnRN(onLifted)
    },
  )

  const active = isHandoffActivePhase(phase) || pose !== 'free'
  /** True: the stage shows the home's own layout. False: it looks like a conversation until the end of the handoff. */
  const showsHomeLayout = mode === 'returning-user-signin'
  const isReturningHome = phase === 'finishing' || phase === 'idle'
  return {
    active,
    view: {
      pose,
      enableTranscript: false,
      turnHandoffEnabled: showsHomeLayout,
      descendSpringOverride: SOFT_DESCENT,
      recapSequence: buildingShown ? buildingLines(t) : undefined,
      onCoreViewReady() {
        if (useOnboardingHomeHandoffStore.getState().mode !== 'signup') reportReady()
      },
    },
    footer: showsHomeLayout || isReturningHome ? 'plan' : 'none',
    bgCreamProgress,
    signoutStaticPillsActive: phase === 'teleported' && mode === 'returning-user-signout',
    signoutPillsAtHome,
  } satisfies StageFlow & Record<string, unknown>
}

function getTutorPlace(conversationProgress: number) {
  'worklet'
  if (conversationProgress <= 0.05) return 'home'
  return conversationProgress >= 0.95 ? 'lifted' : 'between'
}
