import { useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'

const TRAVEL_SPRING = { mass: 0.9, damping: 20, stiffness: 140 }
/** Values of `travelProgress` at which something happens. */
const INTRO_CONTROLS_GONE_AT = 0.6
const CONTENT_ENTERS_AT = 0.88
const ARRIVED_AT = 0.99

const CONTENT_ENTRANCE_TIMING = { duration: 500, easing: Easing.out(Easing.cubic) }
const CONTENT_EXIT_TIMING = { duration: 200, easing: Easing.in(Easing.cubic) }

/** How far the parts of the screen move while they fade in or out, in pixels. */
const BACK_BUTTON_SLIDE = 20
const CONTENT_SLIDE = 24
const INTRO_CONTROLS_SLIDE = 40

/**
 * The pills start to move when the animated character has loaded, because it replaces them in the header. This is the
 * maximum wait.
 */
const MAX_WAIT_MS = 1500

/**
 * Moves the tutor's pills from their place on the intro into the header, and back. In the header, the animated character
 * replaces them: it appears in the shape of the pills, and then unfolds.
 */
export function useBrimoMorph({ onReturned }: { onReturned: () => void }) {
  /** 0: the pills are in their place on the intro. 1: they are in the header. */
  const travelProgress = useSharedValue(0)
  /** 0: the screen's content is invisible. 1: it is fully visible. */
  const contentProgress = useSharedValue(0)
  const [isCharacterReady, setCharacterReady] = useState(false)
  const [hasArrived, setArrived] = useState(false)
  const [isReturning, setReturning] = useState(false)
  /** False once the pills have started to move, or the learner has pressed Back. */
  const canMoveToHeaderRef = useRef(true)
  /** Folds the character into the shape of the pills. */
  const setFoldedIntoPills = useBrimoCoreStore((store) => store.setTransitioning)

  const moveToHeader = useEffectEvent(() => {
    if (!canMoveToHeaderRef.current) return
    canMoveToHeaderRef.current = false
    travelProgress.set(withSpring(1, TRAVEL_SPRING))
  })
  useEffect(() => {
    setFoldedIntoPills(true)
    const timer = setTimeout(() => moveToHeader(), MAX_WAIT_MS)
    return () => {
      clearTimeout(timer)
      setFoldedIntoPills(false)
    }
  }, [setFoldedIntoPills])
  useEffect(() => {
    if (isCharacterReady) moveToHeader()
  }, [isCharacterReady])

  useAnimatedReaction(
    () => travelProgress.get() >= CONTENT_ENTERS_AT,
    (isNearHeader, wasNearHeader) => {
      if (isNearHeader && wasNearHeader === false) contentProgress.set(withTiming(1, CONTENT_ENTRANCE_TIMING))
    },
  )
  const handleArrival = () => setArrived(true)
  useAnimatedReaction(
    () => travelProgress.get() >= ARRIVED_AT,
    (isInHeader, wasInHeader) => {
      if (isInHeader && wasInHeader === false) scheduleOnRN(handleArrival)
    },
  )
  const isCharacterVisible = hasArrived && isCharacterReady
  const canUnfold = isCharacterVisible && !isReturning
  useEffect(() => {
    if (canUnfold) setFoldedIntoPills(false)
  }, [canUnfold, setFoldedIntoPills])

  /** Hides the content, then moves the pills back to the intro. */
  function goBack() {
    if (isReturning) return
    canMoveToHeaderRef.current = false
    setReturning(true)
    setFoldedIntoPills(true)
    // Stop the pills. If they arrived now, they would start the entrance of the content and interrupt its exit.
    cancelAnimation(travelProgress)
    contentProgress.set(
      withTiming(0, CONTENT_EXIT_TIMING, (finished) => {
        if (finished) scheduleOnRN(moveToIntro)
      }),
    )
  }

  function moveToIntro() {
    setArrived(false) // shows the pills again
    travelProgress.set(
      withSpring(0, TRAVEL_SPRING, (finished) => {
        if (finished) scheduleOnRN(onReturned)
      }),
    )
  }

  const backButtonStyle = useAnimatedStyle(() => ({
    opacity: contentProgress.get(),
    transform: [{ translateY: (1 - contentProgress.get()) * BACK_BUTTON_SLIDE }],
  }))
  const contentStyle = useAnimatedStyle(() => ({
    opacity: contentProgress.get(),
    transform: [{ translateY: (1 - contentProgress.get()) * CONTENT_SLIDE }],
  }))
  const introControlsStyle = useAnimatedStyle(() => {
    const exitProgress = interpolate(travelProgress.get(), [0, INTRO_CONTROLS_GONE_AT], [0, 1], 'clamp')
    return { opacity: 1 - exitProgress, transform: [{ translateY: exitProgress * INTRO_CONTROLS_SLIDE }] }
  })

  return {
    travelProgress,
    /** True if the animated character is visible, false if the pills are. */
    isCharacterVisible,
    onCharacterReady: () => setCharacterReady(true),
    goBack,
    backButtonStyle,
    contentStyle,
    introControlsStyle,
  }
}
