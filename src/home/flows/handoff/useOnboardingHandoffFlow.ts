import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAnimatedReaction, useSharedValue, withDelay, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/useTimers'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'
import { CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { BRIMO_HAND_OVER_SPRING, BRIMO_HOME_SLIDE_SPRING } from '@/stage/tutor/pillConstants'
import { hold, rest, useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import { SOFT_DESCENT, type StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { buildingLines } from './HandoffVisuals'

/** A plan that is ready sooner needs no words. */
const BUILDING_DELAY_MS = 500
const SIGNOUT_LIFT_DELAY_MS = 360
const SIGNOUT_PILLS_DELAY_MS = 640

/**
 * The home's part in a hand-over. The store says where the hand-over stands; the home takes the pose of the surface
 * that the learner comes from, reports that it is ready, waits for a plan, and comes to rest.
 */
export function useOnboardingHandoffFlow(stage: HomeStage) {
  const { lp, flowRef } = stage
  const phase = useOnboardingHomeHandoffStore((store) => store.phase)
  const mode = useOnboardingHomeHandoffStore((store) => store.mode)
  const [pose, setPose] = useState<BrimoConversationProps['pose']>('free')
  const [buildingShown, setBuildingShown] = useState(false)
  /** The stage page's background, from white to the cream of the onboarding. */
  const bgCreamProgress = useSharedValue(0)
  /** 1 where the home shows the tutor, 0 in a conversation's place. */
  const signoutPillsAtHome = useSharedValue(1)
  /** The stage doesn't stand in the home's pose. */
  const posed = useRef(false)
  const timers = useTimers()
  const { t } = useLocalization()

  /** A frame later, so that the cover has seen the phase in which it begins its own part. */
  const reportReady = () => timers.nextFrame(useOnboardingHomeHandoffStore.getState().markHomeReady)

  function standInBody() {
    posed.current = true
    lp.set(1)
  }

  function rise() {
    posed.current = true
    rest()
    flowRef.current?.enterConversationMode()
    lp.set(withDelay(SIGNOUT_LIFT_DELAY_MS, withSpring(1, CONVERSATION_SPRING)))
    signoutPillsAtHome.set(1)
    const { signalSignoutAnimationDone } = useOnboardingHomeHandoffStore.getState()
    // The pills set off last, and the intro's tutor takes over where they arrive.
    signoutPillsAtHome.set(
      withDelay(
        SIGNOUT_PILLS_DELAY_MS,
        withSpring(0, BRIMO_HAND_OVER_SPRING, () => scheduleOnRN(signalSignoutAnimationDone)),
      ),
    )
  }

  function standInHeader() {
    posed.current = true
    setPose('header')
    bgCreamProgress.set(1)
    rest()
    stage.enter({ inPlace: true })
  }

  function build() {
    posed.current = true
    setPose('core')
    timers.after(BUILDING_DELAY_MS, () => {
      hold()
      setBuildingShown(true)
    })
  }

  function settle() {
    posed.current = false
    setPose('free')
    const { phase, finish } = useOnboardingHomeHandoffStore.getState()
    if (phase === 'finishing') finish()
  }

  function comeDown() {
    timers.clear()
    bgCreamProgress.set(withSpring(0, BRIMO_HOME_SLIDE_SPRING))
    if (useOnboardingHomeHandoffStore.getState().mode === 'returning-user-signin') {
      flowRef.current?.prepareHomeCoreForReveal()
      lp.set(withSpring(0, CONVERSATION_SPRING))
    } else {
      // Read before the building lines take it with them when they go.
      const { paused } = useBrimoCoreStore.getState()
      void stage.goHome({ slideLiveCore: paused }).then(settle)
    }
    setBuildingShown(false)
  }

  const onPhase = useEffectEvent(() => {
    const { phase, mode, cancelPose } = useOnboardingHomeHandoffStore.getState()
    switch (phase) {
      case 'prewarm':
        if (cancelPose === 'body' && !mode) standInBody()
        break
      case 'teleported':
        if (mode === 'returning-user-signout') return rise()
        if (mode !== 'returning-user-signin' && !posed.current) return standInHeader()
        standInBody()
        reportReady()
        break
      case 'building':
        return build()
      case 'finishing':
        return comeDown()
      case 'idle':
        // The hand-over was given up on its way: nobody else would bring the stage home.
        if (posed.current) comeDown()
    }
  })
  // Not with a render: a home that is covered may not render before it is needed.
  useEffect(() => {
    onPhase()
    return useOnboardingHomeHandoffStore.subscribe((now, before) => {
      if (now.phase !== before.phase) onPhase()
    })
  }, [])

  const waitsForPlan = phase === 'building' && mode === 'calibration'
  useEffect(() => {
    if (waitsForPlan) return usePlanStore.getState().subscribe(useOnboardingHomeHandoffStore.getState().requestFinish)
  }, [waitsForPlan])

  const onHome = () => {
    const { phase, mode } = useOnboardingHomeHandoffStore.getState()
    if (phase === 'finishing' && mode === 'returning-user-signin') settle()
  }
  const onRisen = () => {
    const { phase, mode } = useOnboardingHomeHandoffStore.getState()
    if (phase !== 'teleported' || mode === 'returning-user-signout') return
    // From here on the layout stands still; the spring itself takes seconds to come to rest.
    stage.settle()
    reportReady()
  }
  useAnimatedReaction(
    () => (lp.get() <= 0.05 ? 'home' : lp.get() >= 0.95 ? 'risen' : 'between'),
    (place, before) => {
      // A home that is drawn late, and without motion, has come down before anybody looked.
      if (place === before || (before === null && place !== 'home')) return
      if (place === 'home') scheduleOnRN(onHome)
      if (place === 'risen') scheduleOnRN(onRisen)
    },
  )

  const active = isHandoffActivePhase(phase) || pose !== 'free'
  /** Otherwise the stage shows the surface of a conversation, until it comes down. */
  const revealsHome = mode === 'returning-user-signin'
  const comesDown = phase === 'finishing' || phase === 'idle'
  return {
    active,
    close: () => void stage.goHome(),
    view: {
      pose,
      closeHidden: true,
      enableTranscript: false,
      turnHandoffEnabled: revealsHome,
      descendSpringOverride: SOFT_DESCENT,
      recapSequence: buildingShown ? buildingLines(t) : undefined,
      onCoreViewReady() {
        if (useOnboardingHomeHandoffStore.getState().mode !== 'signup') reportReady()
      },
    },
    footer: revealsHome || comesDown ? 'plan' : 'none',
    bgCreamProgress,
    signoutStaticPillsActive: phase === 'teleported' && mode === 'returning-user-signout',
    signoutPillsAtHome,
  } satisfies StageFlow & Record<string, unknown>
}
