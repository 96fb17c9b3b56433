import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useReducedMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { triggerHaptic } from '@/platform/haptics'
import type { StackPhase } from './cardPose'
import { getSwipe, rubberBand, settleDuration } from './swipe'

const REDUCED_SETTLE_MS = 160
const SPRING_BACK_MS = 300
const EASE_IN_OUT = Easing.inOut(Easing.cubic)

type Options = {
  count: number
  /** Called with the new front card when a swipe starts its animation. */
  onIndexChange?: (index: number) => void
}

/** State of a stack of cards, and the gesture that moves them. The animations run on the UI thread only. */
export function useCardStack({ count, onIndexChange }: Options) {
  const reducedMotion = useReducedMotion()
  const active = useSharedValue(0)
  /**
   * Position of the active dot. Follows `active`, and leaves the range for a moment between the last and the first
   * card.
   */
  const dots = useSharedValue(0)
  const phase = useSharedValue<StackPhase>('rest')
  const settleProgress = useSharedValue(1)
  const dragY = useSharedValue(0)
  const releaseY = useSharedValue(0)
  /** True for a touch that started during an animation. It has no effect. */
  const isTouchIgnored = useSharedValue(false)

  const handleSwipe = (index: number) => {
    triggerHaptic('light')
    onIndexChange?.(index)
  }

  const gesture = usePanGesture({
    enabled: count > 0,
    activeOffsetY: [-10, 10],
    onActivate: () => {
      const isSettling = phase.get() === 'next' || phase.get() === 'previous'
      isTouchIgnored.set(isSettling)
    },
    onUpdate: (event) => {
      if (isTouchIgnored.get()) return
      dragY.set(rubberBand(event.translationY))
      phase.set('drag')
    },
    onDeactivate: (event) => {
      if (isTouchIgnored.get()) return
      const direction = getSwipe(event.translationY, event.velocityY)
      if (!direction) {
        dragY.set(
          withTiming(0, { duration: SPRING_BACK_MS, easing: EASE_IN_OUT }, (finished) => {
            if (finished) phase.set('rest')
          }),
        )
        return
      }
      releaseY.set(rubberBand(event.translationY))
      dragY.set(0)
      phase.set(direction)

      const duration = reducedMotion ? REDUCED_SETTLE_MS : settleDuration(event.velocityY)
      const previousIndex = active.get() % count // the number of cards may have decreased
      const dotsTarget = direction === 'next' ? previousIndex + 1 : previousIndex - 1
      const index = (dotsTarget + count) % count
      active.set(index)
      dots.set(previousIndex)
      dots.set(
        withTiming(dotsTarget, { duration, easing: EASE_IN_OUT }, (finished) => {
          if (finished) dots.set(index)
        }),
      )
      const finishSettling = () => {
        'worklet'
        phase.set('rest')
      }
      settleProgress.set(0)
      settleProgress.set(
        reducedMotion
          ? withTiming(1, { duration, easing: EASE_IN_OUT }, finishSettling)
          : withSpring(1, { duration, dampingRatio: 1 }, finishSettling),
      )
      scheduleOnRN(handleSwipe, index)
    },
  })

  return { gesture, active, dots, phase, settleProgress, dragY, releaseY }
}
