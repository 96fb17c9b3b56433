import { useState } from 'react'
import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { FLIP_DRAG_RANGE } from './cardPose'

const SNAP_BACK_MS = 300
const LEAVING_MS = 450
const EASE_IN_OUT = Easing.inOut(Easing.cubic)
/** The finger has already set the card in motion. */
const EASE_OUT = Easing.out(Easing.cubic)

const DISTANCE_THRESHOLD = 60
const VELOCITY_THRESHOLD = 400

export type Direction = 'up' | 'down'

/** What a release asks for. When travel and speed disagree, down wins: to learn a word once more does no harm. */
export function swipeOf({ translationY, velocityY }: { translationY: number; velocityY: number }): Direction | null {
  'worklet'
  if (translationY > DISTANCE_THRESHOLD || velocityY > VELOCITY_THRESHOLD) return 'down'
  if (translationY < -DISTANCE_THRESHOLD || velocityY < -VELOCITY_THRESHOLD) return 'up'
  return null
}

type Options = {
  count: number
  swipeEnabled: boolean
  /** Hears which card the learner sends where, as soon as it sets off. */
  onSwipe: (index: number, direction: Direction) => void
}

/** A deck whose front card leaves upwards or downwards. All motion runs beside the logic thread. */
export function useCardDeck({ count, swipeEnabled, onSwipe }: Options) {
  /** Decides what is mounted; follows `front` when a card has left. */
  const [frontIndex, setFrontIndex] = useState(0)
  const front = useSharedValue(0)
  const dragY = useSharedValue(0)
  const isLeaving = useSharedValue(false)
  /** The card is only passed: it leaves with its own face. */
  const isPassed = useSharedValue(false)
  /** Where the finger was when it took hold of the card. */
  const grabbedAt = useSharedValue(0)

  const isFree = () => {
    'worklet'
    return !isLeaving.get() && front.get() < count
  }

  /** Sends the front card away and returns its index. */
  const fly = (direction: Direction, easing = EASE_IN_OUT) => {
    'worklet'
    // Read this before the animation starts: with reduced motion it also ends at once, and increments `front`.
    const index = front.get()
    isLeaving.set(true)
    const target = direction === 'up' ? -FLIP_DRAG_RANGE : FLIP_DRAG_RANGE
    dragY.set(
      withTiming(target, { duration: LEAVING_MS, easing }, (finished) => {
        isLeaving.set(false)
        if (!finished) return
        // All at once: what was second stands where the first one stood.
        front.set(front.get() + 1)
        dragY.set(0)
        isPassed.set(false)
        scheduleOnRN(setFrontIndex, front.get())
      }),
    )
    return index
  }

  const gesture = usePanGesture({
    enabled: swipeEnabled,
    onActivate: ({ translationY }) => grabbedAt.set(translationY),
    onUpdate: ({ translationY }) => {
      // A finger that is down already takes hold of the next card once that is in front.
      if (isFree()) dragY.set(translationY - grabbedAt.get())
      else grabbedAt.set(translationY)
    },
    onDeactivate: (event) => {
      if (!isFree()) return
      const direction = event.canceled ? null : swipeOf(event)
      if (!direction) {
        dragY.set(withTiming(0, { duration: SNAP_BACK_MS, easing: EASE_IN_OUT }))
        return
      }
      scheduleOnRN(onSwipe, fly(direction, EASE_OUT), direction)
    },
  })

  return {
    gesture,
    frontIndex,
    front,
    dragY,
    isPassed,
    /** Sends the front card away and returns its index, or undefined if there is none or one is still leaving. */
    leave(direction: Direction, { passed }: { passed: boolean }) {
      if (!isFree()) return undefined
      isPassed.set(passed)
      return fly(direction)
    },
  }
}

export type CardDeck = ReturnType<typeof useCardDeck>
