import { useEffect, useState } from 'react'
import {
  cancelAnimation,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { spacing } from '@/design/tokens'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { LISTENING_FADE_MS } from '@/stage/conversation/turnHandles'
import { BRIMO_HOME_CENTER_LIFT } from '@/stage/tutor/teleportGeometry'
import { useHomeNavBarHeight } from '../nav-bar/homeNavBarHeight'
import type { HomeStage } from './useHomeStage'

const TEXT_SLIDE = 16
const FOOTER_HANDOFF_REVEAL_SLIDE = 56
const COMPLETE_FOOTER_TRANSLATE_Y = 120
const PILLS_SPRING = { mass: 1, damping: 22, stiffness: 180 }
/** The texts, the button and the dots of the home are invisible when `lp` reaches this value. */
const HOME_CONTENT_HIDE_LP = 0.12
const HOME_CONTENT_REVEAL_MS = 120
const TOP_BAR_HIDDEN_LP = 0.3
const OVERLAY_LIFTED_Y = 0.37
const OVERLAY_HOME_Y = 0.48 - BRIMO_HOME_CENTER_LIFT

export type StageLayout = ReturnType<typeof useStageLayout>

/** Animated styles that hide and show the parts of the home while `lp` changes. */
export function useStageLayout(stage: HomeStage) {
  // Read from `stage` here: a worklet copies every object that it uses, and `stage` can't be copied.
  const { chromeBrimoOpacity } = stage
  const chromeBrimoBodyStyle = useAnimatedStyle(() => ({
    // Never 0, because an invisible view would start its animation late.
    opacity: Math.max(chromeBrimoOpacity.get(), 0.001),
  }))
  return {
    ...useHomeCardStyles(stage),
    ...useTopBarStyles(stage),
    ...useFooterStyles(stage),
    overlayY: useOverlayY(stage),
    chromeBrimoBodyStyle,
  }
}

/** The card's texts, button and dots disappear when the stage starts to move, and fade in after it has returned. */
function useHomeCardStyles({ lp, conversationActive, conversationSettled }: HomeStage) {
  const isSigningOut = useOnboardingHomeHandoffStore(({ mode }) => mode === 'returning-user-signout')
  const isLeavingHome = conversationActive || isSigningOut
  /** Progress of the fade-in. -1: none, the opacity follows `lp`. */
  const revealT = useSharedValue(-1)
  useEffect(() => {
    if (isLeavingHome) revealT.set(-1)
  }, [isLeavingHome, revealT])
  useEffect(() => {
    if (!conversationSettled) return
    revealT.set(0)
    return () => revealT.set(withTiming(1, { duration: HOME_CONTENT_REVEAL_MS }))
  }, [conversationSettled, revealT])

  // A derived value, because animated styles don't react to changes that they read through a function.
  const opacity = useDerivedValue(() => {
    const reveal = revealT.get()
    return reveal >= 0 ? reveal : interpolate(lp.get(), [0, HOME_CONTENT_HIDE_LP], [1, 0], 'clamp')
  })
  const homeTextAnimStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: revealT.get() >= 0 ? (1 - opacity.get()) * TEXT_SLIDE : 0 }],
  }))
  const homeButtonAnimStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ scale: opacity.get() }],
  }))
  const breadcrumbsAnimStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return { homeTextAnimStyle, homeButtonAnimStyle, breadcrumbsAnimStyle }
}

/** The top bar moves up out of the window. Its pills grow when it has returned. */
function useTopBarStyles({ lp, conversationActive, inConversation }: HomeStage) {
  const hideDistance = useHomeNavBarHeight() + spacing[40]
  const pillsRevealT = useSharedValue(1)
  useEffect(() => {
    if (inConversation) pillsRevealT.set(0)
  }, [inConversation, pillsRevealT])
  useAnimatedReaction(
    () => lp.get() <= 0.03,
    (isHome, wasHome) => {
      if (isHome && wasHome === false) pillsRevealT.set(withSpring(1, PILLS_SPRING))
    },
  )
  return {
    // The bar appears where the Close button was, so a second tap on Close must not press anything here.
    homeHeaderReachable: useDerivedValue(() => !conversationActive && lp.get() < TOP_BAR_HIDDEN_LP / 3),
    homeHeaderAnimStyle: useAnimatedStyle(() => ({
      transform: [{ translateY: interpolate(lp.get(), [0, TOP_BAR_HIDDEN_LP], [0, -hideDistance], 'clamp') }],
    })),
    pillsRevealStyle: useAnimatedStyle(() => ({
      opacity: pillsRevealT.get(),
      transform: [{ scale: pillsRevealT.get() }],
    })),
  }
}

/** Fades between "My Plan" and the labels of the conversation. */
function useFooterStyles({ lp, conv, conversationActive }: HomeStage) {
  const { status } = conv
  /** Opacity of the "Transcript" label. 0 while another label is visible, and after the conversation has ended. */
  const transcriptOpacity = useSharedValue(0)
  useEffect(() => {
    if (!conversationActive) return
    const isTutorsTurn = status === 'AI_RESPONDING' || status === 'AI_PROCESSING' || status === 'PARKED'
    transcriptOpacity.set(withTiming(isTutorsTurn ? 1 : 0, { duration: LISTENING_FADE_MS }))
    return () => cancelAnimation(transcriptOpacity)
  }, [conversationActive, status, transcriptOpacity])

  /** 1: the footer has moved down because the objective is complete. */
  const completeFooterT = useSharedValue(0)
  const isReturningHome = useFooterRevealGate(lp)

  return {
    completeFooterT,
    homeFtrTextStyle: useAnimatedStyle(() => ({
      opacity: interpolate(lp.get(), [0.5, 0.6], [1, 0], 'clamp'),
      transform: [{ translateY: interpolate(lp.get(), [0.5, 0.6], [0, -16], 'clamp') }],
    })),
    conversationFtrTextStyle: useAnimatedStyle(() => ({
      opacity: interpolate(lp.get(), [0.6, 0.75], [0, 1], 'clamp') * transcriptOpacity.get(),
      transform: [{ translateY: interpolate(lp.get(), [0.6, 0.75], [16, 0], 'clamp') }],
    })),
    conversationFooterTranscriptStyle: useAnimatedStyle(() => {
      const hiddenProgress = isReturningHome.get()
        ? interpolate(lp.get(), [0.05, 0.3], [0, 1], 'clamp')
        : completeFooterT.get()
      const slide = isReturningHome.get() ? FOOTER_HANDOFF_REVEAL_SLIDE : COMPLETE_FOOTER_TRANSLATE_Y
      return { opacity: 1 - hiddenProgress, transform: [{ translateY: slide * hiddenProgress }] }
    }),
  }
}

/** True from the start of a handoff until the stage is home. The footer is then hidden, and moves up at the end. */
function useFooterRevealGate(lp: HomeStage['lp']) {
  const isHandoffActive = useOnboardingHomeHandoffStore(
    ({ mode, phase }) => isHandoffActivePhase(phase) && mode !== 'returning-user-signout',
  )
  const isReturningHome = useSharedValue(isHandoffActive)
  useEffect(() => {
    if (isHandoffActive) isReturningHome.set(true)
  }, [isHandoffActive, isReturningHome])
  useAnimatedReaction(
    () => lp.get() <= 0.05,
    (isHome, wasHome) => {
      if (isHome && wasHome === false) isReturningHome.set(false)
    },
  )
  return isReturningHome
}

/** Returns the card's position as a part of the stage's height. The card is higher while the tutor is lifted. */
function useOverlayY({ lp }: HomeStage) {
  const [overlayY, setOverlayY] = useState(OVERLAY_HOME_Y)
  const lowerOverlay = () => setOverlayY(OVERLAY_HOME_Y)
  const liftOverlay = () => {
    const { mode } = useOnboardingHomeHandoffStore.getState()
    if (mode !== 'returning-user-signin' && mode !== 'returning-user-signout') setOverlayY(OVERLAY_LIFTED_Y)
  }
  useAnimatedReaction(
    () => lp.get(),
    (now, before) => {
      if (now >= 0.4 && (before === null || before < 0.4)) scheduleOnRN(liftOverlay)
      else if (now < 0.2 && (before === null || before >= 0.2)) scheduleOnRN(lowerOverlay)
    },
  )
  return overlayY
}
