import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useReducedMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { triggerHaptic } from '@/platform/haptics'
import type { Swipe } from './cardPose'
import { rubberBand, settleDuration, swipeOf } from './swipe'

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
  const swipe = useSharedValue<Swipe>('rest')
  const settled = useSharedValue(1)
  const dragY = useSharedValue(0)
  const releaseY = useSharedValue(0)
  /** True for a touch that started during an animation. It has no effect. */
  const ignored = useSharedValue(false)

  const announce = (index: number) => {
    triggerHaptic('light')
    onIndexChange?.(index)
  }

  const gesture = usePanGesture({
    enabled: count > 0,
    activeOffsetY: [-10, 10],
    onActivate: () => {
      const settles = swipe.get() === 'next' || swipe.get() === 'previous'
      ignored.set(settles)
      if (!settles) swipe.set('rest')
    },
    onUpdate: (event) => {
      if (ignored.get()) return
      dragY.set(rubberBand(event.translationY))
      swipe.set('drag')
    },
    onDeactivate: (event) => {
      if (ignored.get()) return
      const direction = swipeOf(event.translationY, event.velocityY)
      if (!direction) {
        dragY.set(
          withTiming(0, { duration: SPRING_BACK_MS, easing: EASE_IN_OUT }, () => {
            if (swipe.get() === 'drag') swipe.set('rest')
          }),
        )
        return
      }
      releaseY.set(rubberBand(event.translationY))
      dragY.set(0)
      swipe.set(direction)

      const duration = reducedMotion ? REDUCED_SETTLE_MS : settleDuration(event.velocityY)
      const from = active.get() % count // the number of cards may have decreased
      const towards = direction === 'next' ? from + 1 : from - 1
      const index = (towards + count) % count
      active.set(index)
      dots.set(from)
      dots.set(
        withTiming(towards, { duration, easing: EASE_IN_OUT }, (finished) => {
          if (finished) dots.set(index)
        }),
      )
      const rest = () => {
        'worklet'
        swipe.set('rest')
      }
      settled.set(0)
      settled.set(
        reducedMotion
          ? withTiming(1, { duration, easing: EASE_IN_OUT }, rest)
          : withSpring(1, { duration, dampingRatio: 1 }, rest),
      )
      scheduleOnRN(announce, index)
    },
  })

  return { gesture, active, dots, swipe, settled, dragY, releaseY }
}
