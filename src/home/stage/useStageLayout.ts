import { useEffect, useState } from 'react'
import {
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
import { BRIMO_HOME_CENTER_LIFT } from '@/stage/tutor/teleportGeometry'
import { useHomeNavBarHeight } from '../nav-bar/homeNavBarHeight'
import type { HomeStage } from './useHomeStage'

const TEXT_SLIDE = 16
const FOOTER_HANDOFF_REVEAL_SLIDE = 56
const COMPLETE_FOOTER_TRANSLATE_Y = 120
const PILLS_SPRING = { mass: 1, damping: 22, stiffness: 180 }
/** The texts, the button and the dots of the home are invisible when `conversationProgress` reaches this value. */
const HOME_CONTENT_HIDDEN_PROGRESS = 0.12
const HOME_CONTENT_REVEAL_MS = 120
/** Value of `fadeInProgress` until the home's content fades in. */
const NOT_FADING_IN = -1
const TOP_BAR_HIDDEN_PROGRESS = 0.3
/** Range of `conversationProgress` in which the footer disappears. */
const HANDOFF_FOOTER_EXIT = [0.05, 0.3]
const OVERLAY_LIFTED_Y = 0.37
const OVERLAY_HOME_Y = 0.48 - BRIMO_HOME_CENTER_LIFT

export type StageLayout = ReturnType<typeof useStageLayout>

/** Animated styles that hide and show the parts of the home while `conversationProgress` changes. */
export function useStageLayout(stage: HomeStage) {
  // Read from `stage` here: a worklet copies every object that it uses, and `stage` can't be copied.
  const { conversationTutorOpacity } = stage
  const conversationTutorStyle = useAnimatedStyle(() => ({
    // Never 0, because an invisible view would start its animation late.
    opacity: Math.max(conversationTutorOpacity.get(), 0.001),
  }))
  return {
    ...useHomeCardStyles(stage),
    ...useTopBarStyles(stage),
    ...useFooterStyle(stage),
    overlayY: useOverlayY(stage),
    conversationTutorStyle,
  }
}

/** The card's texts, button and dots disappear when the stage starts to move, and fade in after it has returned. */
function useHomeCardStyles({ conversationProgress, conversationActive, showsConversation }: HomeStage) {
  const isSigningOut = useOnboardingHomeHandoffStore(({ mode }) => mode === 'returning-user-signout')
  const isLeavingHome = conversationActive || isSigningOut
  /** `NOT_FADING_IN`: the opacity follows `conversationProgress`. */
  const fadeInProgress = useSharedValue(NOT_FADING_IN)
  useEffect(() => {
    if (isLeavingHome) fadeInProgress.set(NOT_FADING_IN)
  }, [isLeavingHome, fadeInProgress])
  useEffect(() => {
    if (!showsConversation) return
    // Keep the content hidden until the conversation has gone. Then fade it in.
    fadeInProgress.set(0)
    return () => fadeInProgress.set(withTiming(1, { duration: HOME_CONTENT_REVEAL_MS }))
  }, [showsConversation, fadeInProgress])

  // A derived value, because animated styles don't react to changes that they read through a function.
  const opacity = useDerivedValue(() => {
    const isFadingIn = fadeInProgress.get() !== NOT_FADING_IN
    return isFadingIn
      ? fadeInProgress.get()
      : interpolate(conversationProgress.get(), [0, HOME_CONTENT_HIDDEN_PROGRESS], [1, 0], 'clamp')
  })
  const homeTextStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: fadeInProgress.get() === NOT_FADING_IN ? 0 : (1 - opacity.get()) * TEXT_SLIDE }],
  }))
  const homeButtonStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ scale: opacity.get() }],
  }))
  const dotsStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return { homeTextStyle, homeButtonStyle, dotsStyle }
}

/** The top bar moves up out of the window. Its pills grow when it has returned. */
function useTopBarStyles({ conversationProgress, conversationActive, isHomeHidden }: HomeStage) {
  const hideDistance = useHomeNavBarHeight() + spacing[40]
  const pillsRevealProgress = useSharedValue(1)
  useEffect(() => {
    if (isHomeHidden) pillsRevealProgress.set(0)
  }, [isHomeHidden, pillsRevealProgress])
  useAnimatedReaction(
    () => conversationProgress.get() <= 0.03,
    (isHome, wasHome) => {
      if (isHome && wasHome === false) pillsRevealProgress.set(withSpring(1, PILLS_SPRING))
    },
  )
  return {
    // The bar appears where the Close button was, so a second tap on Close must not press anything here.
    isTopBarReachable: useDerivedValue(
      () => !conversationActive && conversationProgress.get() < TOP_BAR_HIDDEN_PROGRESS / 3,
    ),
    topBarStyle: useAnimatedStyle(() => ({
      transform: [
        {
          translateY: interpolate(
            conversationProgress.get(),
            [0, TOP_BAR_HIDDEN_PROGRESS],
            [0, -hideDistance],
            'clamp',
          ),
        },
      ],
    })),
    topBarPillsStyle: useAnimatedStyle(() => ({
      opacity: pillsRevealProgress.get(),
      transform: [{ scale: pillsRevealProgress.get() }],
    })),
  }
}

/** The whole footer moves down and disappears when an objective is complete, and during a handoff. */
function useFooterStyle({ conversationProgress }: HomeStage) {
  /** 1: the footer has moved down out of the window, because the objective is complete. */
  const footerExitProgress = useSharedValue(0)
  const isHiddenByHandoff = useFooterHiddenByHandoff(conversationProgress)
  const footerStyle = useAnimatedStyle(() => {
    const hiddenProgress = isHiddenByHandoff.get()
      ? interpolate(conversationProgress.get(), HANDOFF_FOOTER_EXIT, [0, 1], 'clamp')
      : footerExitProgress.get()
    const slide = isHiddenByHandoff.get() ? FOOTER_HANDOFF_REVEAL_SLIDE : COMPLETE_FOOTER_TRANSLATE_Y
    return { opacity: 1 - hiddenProgress, transform: [{ translateY: slide * hiddenProgress }] }
  })
  return { footerExitProgress, footerStyle }
}

/** True from the start of a handoff until the stage is home. The footer is then hidden, and moves up at the end. */
function useFooterHiddenByHandoff(conversationProgress: HomeStage['conversationProgress']) {
  const isHandoffActive = useOnboardingHomeHandoffStore(
    ({ mode, phase }) => isHandoffActivePhase(phase) && mode !== 'returning-user-signout',
  )
  const isHiddenByHandoff = useSharedValue(isHandoffActive)
  useEffect(() => {
    if (isHandoffActive) isHiddenByHandoff.set(true)
  }, [isHandoffActive, isHiddenByHandoff])
  useAnimatedReaction(
    () => conversationProgress.get() <= 0.05,
    (isHome, wasHome) => {
      if (isHome && wasHome === false) isHiddenByHandoff.set(false)
    },
  )
  return isHiddenByHandoff
}

/** Returns the card's position as a part of the stage's height. The card is higher while the tutor is lifted. */
function useOverlayY({ conversationProgress }: HomeStage) {
  const [overlayY, setOverlayY] = useState(OVERLAY_HOME_Y)
  const lowerOverlay = () => setOverlayY(OVERLAY_HOME_Y)
  const liftOverlay = () => {
    const { mode } = useOnboardingHomeHandoffStore.getState()
    if (mode !== 'returning-user-signin' && mode !== 'returning-user-signout') setOverlayY(OVERLAY_LIFTED_Y)
  }
  useAnimatedReaction(
    () => conversationProgress.get(),
    (now, before) => {
      if (now >= 0.4 && (before === null || before < 0.4)) scheduleOnRN(liftOverlay)
      else if (now < 0.2 && (before === null || before >= 0.2)) scheduleOnRN(lowerOverlay)
    },
  )
  return overlayY
}
