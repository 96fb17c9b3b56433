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
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'

const MORPH_SPRING = { mass: 0.9, damping: 20, stiffness: 140 }
/** Value of `progress` at which the content of the screen appears. */
const CONTENT_ENTRANCE_AT = 0.88
const CONTENT_ENTRANCE = { duration: 500, easing: Easing.out(Easing.cubic) }
const CONTENT_EXIT = { duration: 200, easing: Easing.in(Easing.cubic) }
const ARRIVED_AT = 0.99
const CHROME_SLIDE_UP_FROM = 20
const BODY_SLIDE_UP_FROM = 24
const INTRO_EXIT_SLIDE_DOWN = 40
/** The intro's buttons disappear during this part of the movement. */
const INTRO_EXIT_PART = 0.6
/**
 * The pills start to move when the animated character has loaded, because it replaces them in the header. This is the
 * maximum wait.
 */
const MAX_WAIT_MS = 1500

/**
 * Moves the tutor's pills from their place on the intro into the header, and back. Until they arrive, the character
 * has the shape of the pills, so that one can replace the other.
 */
export function useBrimoMorph({ onReturned }: { onReturned: () => void }) {
  const progress = useSharedValue(0)
  const entranceProgress = useSharedValue(0)
  const [isCharacterReady, setCharacterReady] = useState(false)
  const [hasArrived, setArrived] = useState(false)
  const [isReturning, setReturning] = useState(false)
  /** False after the start and after the press on Back, which can come first. */
  const canStartRef = useRef(true)
  /** Folds the character into the shape of the pills. */
  const setFoldedIntoPills = useBrimoCoreStore((store) => store.setTransitioning)

  const start = useEffectEvent(() => {
    if (!canStartRef.current) return
    canStartRef.current = false
    progress.set(withSpring(1, MORPH_SPRING))
  })
  useEffect(() => {
    setFoldedIntoPills(true)
    const timer = setTimeout(() => start(), MAX_WAIT_MS)
    return () => {
      clearTimeout(timer)
      setFoldedIntoPills(false)
    }
  }, [setFoldedIntoPills])
  useEffect(() => {
    if (isCharacterReady) start()
  }, [isCharacterReady])

  useAnimatedReaction(
    () => progress.get() >= CONTENT_ENTRANCE_AT,
    (isNearHeader, wasNearHeader) => {
      if (isNearHeader && wasNearHeader === false) entranceProgress.set(withTiming(1, CONTENT_ENTRANCE))
    },
  )
  const arrive = () => setArrived(true)
  useAnimatedReaction(
    () => progress.get() >= ARRIVED_AT,
    (isInHeader, wasInHeader) => {
      if (isInHeader && wasInHeader === false) scheduleOnRN(arrive)
    },
  )
  const isCharacterVisible = hasArrived && isCharacterReady
  const canUnfold = isCharacterVisible && !isReturning
  useEffect(() => {
    if (canUnfold) setFoldedIntoPills(false)
  }, [canUnfold, setFoldedIntoPills])

  function goBack() {
    if (isReturning) return
    canStartRef.current = false
    setReturning(true)
    setFoldedIntoPills(true)
    // Stop the movement. If the pills arrived now, they would start the entrance of the content and interrupt its
    // exit.
    cancelAnimation(progress)
    entranceProgress.set(
      withTiming(0, CONTENT_EXIT, (finished) => {
        if (finished) scheduleOnRN(moveBack)
      }),
    )
  }

  function moveBack() {
    setArrived(false)
    progress.set(
      withSpring(0, MORPH_SPRING, (finished) => {
        if (finished) scheduleOnRN(onReturned)
      }),
    )
  }

  const chromeStyle = useAnimatedStyle(() => ({
    opacity: entranceProgress.get(),
    transform: [{ translateY: (1 - entranceProgress.get()) * CHROME_SLIDE_UP_FROM }],
  }))
  const bodyStyle = useAnimatedStyle(() => ({
    opacity: entranceProgress.get(),
    transform: [{ translateY: (1 - entranceProgress.get()) * BODY_SLIDE_UP_FROM }],
  }))
  const introControlsStyle = useAnimatedStyle(() => {
    const exitProgress = interpolate(progress.get(), [0, INTRO_EXIT_PART], [0, 1], 'clamp')
    return { opacity: 1 - exitProgress, transform: [{ translateY: exitProgress * INTRO_EXIT_SLIDE_DOWN }] }
  })

  return {
    progress,
    /** True if the header shows the animated character, false if it shows the pills. */
    isCharacterVisible,
    onCharacterReady: () => setCharacterReady(true),
    goBack,
    chromeStyle,
    bodyStyle,
    introControlsStyle,
  }
}
