import { useState } from 'react'
import { usePanGesture } from 'react-native-gesture-handler'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { getCardSwipe, type SwipeDirection } from '@/design/press/swipe'
import { FLIP_DRAG_RANGE } from './cardPose'

const SNAP_BACK_MS = 300
const LEAVING_MS = 450
const EASE_IN_OUT = Easing.inOut(Easing.cubic)
/** For swipes. The card starts at full speed, because the finger is already moving it. */
const EASE_OUT = Easing.out(Easing.cubic)

type Options = {
  count: number
  swipeEnabled: boolean
  /** Called when a swiped card starts to leave. */
  onSwipe: (index: number, direction: SwipeDirection) => void
}

/** The gesture and the animated values of a deck whose front card can be swiped up or down. */
export function useCardDeck({ count, swipeEnabled, onSwipe }: Options) {
  /** The value of `sharedFrontIndex` as React state. It decides which cards are mounted. */
  const [frontIndex, setFrontIndex] = useState(0)
  const sharedFrontIndex = useSharedValue(0)
  const dragY = useSharedValue(0)
  const isLeaving = useSharedValue(false)
  /** Whether the front card shows its rating while it moves. False while a card leaves without being rated. */
  const showsResult = useSharedValue(true)

  const canMove = () => {
    'worklet'
    return !isLeaving.get() && sharedFrontIndex.get() < count
  }

  /** Starts the animation that removes the front card. Returns the index of that card. */
  const startLeaving = (direction: SwipeDirection, easing = EASE_IN_OUT) => {
    'worklet'
    // Read this before the animation starts. With reduced motion, it ends immediately and increments
    // `sharedFrontIndex`.
    const index = sharedFrontIndex.get()
    isLeaving.set(true)
    const target = direction === 'up' ? -FLIP_DRAG_RANGE : FLIP_DRAG_RANGE
    dragY.set(
      withTiming(target, { duration: LEAVING_MS, easing }, (finished) => {
        isLeaving.set(false)
        if (!finished) return
        // Change all three in the same frame: the second card is now exactly where the front card was.
        sharedFrontIndex.set(sharedFrontIndex.get() + 1)
        dragY.set(0)
        showsResult.set(true)
        scheduleOnRN(setFrontIndex, sharedFrontIndex.get())
      }),
    )
    return index
  }

  const gesture = usePanGesture({
    enabled: swipeEnabled,
    onUpdate: ({ translationY }) => {
      if (canMove()) dragY.set(translationY)
    },
    onDeactivate: (event) => {
      if (!canMove()) return
      const direction = event.canceled ? null : getCardSwipe(event)
      if (!direction) {
        dragY.set(withTiming(0, { duration: SNAP_BACK_MS, easing: EASE_IN_OUT }))
        return
      }
      const index = startLeaving(direction, EASE_OUT)
      scheduleOnRN(onSwipe, index, direction)
    },
  })

  return {
    gesture,
    frontIndex,
    sharedFrontIndex,
    dragY,
    showsResult,
    /**
     * Removes the front card and returns its index. Returns undefined if there is no card, or if one is still
     * leaving.
     */
    removeFrontCard(direction: SwipeDirection, options: { showsResult: boolean }) {
      if (!canMove()) return undefined
      showsResult.set(options.showsResult)
      return startLeaving(direction)
    },
  }
}

export type CardDeck = ReturnType<typeof useCardDeck>
