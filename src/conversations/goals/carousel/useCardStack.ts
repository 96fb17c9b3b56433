import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useReducedMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { triggerHaptic } from '@/platform/haptics'
import type { StackPhase } from './cardPose'
import { getSwipe, rubberBand, settleDuration } from './swipe'

/** Duration of the animation after a swipe if the learner prefers reduced motion. */
const REDUCED_SETTLE_MS = 160
const SPRING_BACK_MS = 300
const EASE_IN_OUT = Easing.inOut(Easing.cubic)

type Options = {
  count: number
  /** Called with the index of the new front card when the learner releases a swipe. */
  onIndexChange?: (index: number) => void
}

/** State of a stack of cards, and the gesture that moves them. The animations run on the UI thread only. */
export function useCardStack({ count, onIndexChange }: Options) {
  const prefersReducedMotion = useReducedMotion()
  /** Index of the front card. Changes at once when a swipe is released. */
  const activeIndex = useSharedValue(0)
  /**
   * Follows `activeIndex` gradually, for the dots. It leaves the range of indexes for a moment between the last and the
   * first card.
   */
  const animatedIndex = useSharedValue(0)
  const phase = useSharedValue<StackPhase>('rest')
  const settleProgress = useSharedValue(1)
  const dragY = useSharedValue(0)
  const releaseY = useSharedValue(0)
  /** True for a touch that started during the animation after a swipe. It has no effect. */
  const isTouchIgnored = useSharedValue(false)

  const handleSwipe = (newIndex: number) => {
    triggerHaptic('light')
    onIndexChange?.(newIndex)
  }

  const returnFrontCard = () => {
    'worklet'
    dragY.set(
      withTiming(0, { duration: SPRING_BACK_MS, easing: EASE_IN_OUT }, (finished) => {
        if (finished) phase.set('rest')
      }),
    )
  }

  /** Makes the next or previous card the front card, and animates `animatedIndex` to it. Returns its index. */
  const changeIndex = (direction: 'next' | 'previous', duration: number) => {
    'worklet'
    const oldIndex = activeIndex.get() % count // the number of cards may have decreased
    const neighbour = direction === 'next' ? oldIndex + 1 : oldIndex - 1
    const newIndex = (neighbour + count) % count // after the last card comes the first one
    activeIndex.set(newIndex)
    animatedIndex.set(oldIndex)
    animatedIndex.set(
      withTiming(neighbour, { duration, easing: EASE_IN_OUT }, (finished) => {
        if (finished) animatedIndex.set(newIndex)
      }),
    )
    return newIndex
  }

  /** Moves all cards to their new positions. */
  const settleCards = (duration: number) => {
    'worklet'
    const finishSettling = () => {
      'worklet'
      phase.set('rest')
    }
    settleProgress.set(0)
    settleProgress.set(
      prefersReducedMotion
        ? withTiming(1, { duration, easing: EASE_IN_OUT }, finishSettling)
        : withSpring(1, { duration, dampingRatio: 1 }, finishSettling),
    )
  }

  const gesture = usePanGesture({
    enabled: count > 0,
    activeOffsetY: [-10, 10],
    onActivate: () => {
      const isSettling = phase.get() === 'next' || phase.get() === 'previous'
      isTouchIgnored.set(isSettling)
    },
    onUpdate: ({ translationY }) => {
      if (isTouchIgnored.get()) return
      dragY.set(rubberBand(translationY))
      phase.set('drag')
    },
    onDeactivate: ({ translationY, velocityY }) => {
      if (isTouchIgnored.get()) return
      const direction = getSwipe(translationY, velocityY)
      if (!direction) {
        returnFrontCard()
        return
      }
      releaseY.set(rubberBand(translationY))
      dragY.set(0)
      phase.set(direction)
      const duration = prefersReducedMotion ? REDUCED_SETTLE_MS : settleDuration(velocityY)
      const newIndex = changeIndex(direction, duration)
      settleCards(duration)
      scheduleOnRN(handleSwipe, newIndex)
    },
  })

  return { gesture, activeIndex, animatedIndex, phase, settleProgress, dragY, releaseY }
}
