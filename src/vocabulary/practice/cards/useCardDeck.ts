import { useState } from 'react'
import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { FLIP_DRAG_RANGE } from './cardPose'

const SNAP_BACK_MS = 300
const LEAVING_MS = 450
const EASE_IN_OUT = Easing.inOut(Easing.cubic)
/** For swipes. The card starts at full speed, because the finger is already moving it. */
const EASE_OUT = Easing.out(Easing.cubic)

const DISTANCE_THRESHOLD = 60
const VELOCITY_THRESHOLD = 400

export type Direction = 'up' | 'down'

/**
 * Returns the direction in which a released card leaves, or null if it moves back. If distance and speed disagree,
 * "down" wins, because practising a word once more does no harm.
 */
export function swipeOf({ translationY, velocityY }: { translationY: number; velocityY: number }): Direction | null {
  'worklet'
  if (translationY > DISTANCE_THRESHOLD || velocityY > VELOCITY_THRESHOLD) return 'down'
  if (translationY < -DISTANCE_THRESHOLD || velocityY < -VELOCITY_THRESHOLD) return 'up'
  return null
}

type Options = {
  count: number
  swipeEnabled: boolean
  /** Called when a swiped card starts to leave. */
  onSwipe: (index: number, direction: Direction) => void
}

/** The gesture and the animated values of a deck whose front card can be swiped up or down. */
export function useCardDeck({ count, swipeEnabled, onSwipe }: Options) {
  /** The value of `front` as React state. It decides which cards are mounted. */
  const [frontIndex, setFrontIndex] = useState(0)
  const front = useSharedValue(0)
  const dragY = useSharedValue(0)
  const isLeaving = useSharedValue(false)
  /** True while a card leaves without being rated. No result covers it then. */
  const isPassed = useSharedValue(false)
  /** The gesture's `translationY` when the finger began to move the front card. */
  const grabbedAt = useSharedValue(0)

  const isFree = () => {
    'worklet'
    return !isLeaving.get() && front.get() < count
  }

  /** Starts the animation that removes the front card. Returns the index of that card. */
  const fly = (direction: Direction, easing = EASE_IN_OUT) => {
    'worklet'
    // Read this before the animation starts. With reduced motion, it ends immediately and increments `front`.
    const index = front.get()
    isLeaving.set(true)
    const target = direction === 'up' ? -FLIP_DRAG_RANGE : FLIP_DRAG_RANGE
    dragY.set(
      withTiming(target, { duration: LEAVING_MS, easing }, (finished) => {
        isLeaving.set(false)
        if (!finished) return
        // Change all three in the same frame: the second card is now exactly where the front card was.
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
      // While a card is leaving, only remember the finger's position. The same finger can then move the next card
      // from there.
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
    /**
     * Removes the front card and returns its index. Returns undefined if there is no card, or if one is still
     * leaving.
     */
    leave(direction: Direction, { passed }: { passed: boolean }) {
      if (!isFree()) return undefined
      isPassed.set(passed)
      return fly(direction)
    },
  }
}

export type CardDeck = ReturnType<typeof useCardDeck>
