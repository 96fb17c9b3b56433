import { useRef } from 'react'
import { GestureStateManager, useNativeGesture, usePanGesture } from 'react-native-gesture-handler'
import {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useScrollGuard } from '@/platform/useScrollGuard'
import type { DrawnView } from '@/platform/viewCapture'
import { WHEEL_PAUSE_MS } from '../pager/useHomePager'
import { decideTouch, isPageDismissed } from './pageDragRules'

const SLIDE_IN_SPRING = { damping: 20, stiffness: 140, mass: 0.9, energyThreshold: 1e-4 }
/** A page counts as hidden when less than this part of it is visible. */
const HIDDEN_REVEAL = 0.02

type Props = {
  /** Direction of a drag towards the home. 1: down. -1: up. */
  homeDirection: 1 | -1
  /**
   * A worklet that returns whether a drag from the height `startY` may move the page. Otherwise the page scrolls. The
   * mouse wheel has no `startY`.
   */
  canDragPage: (startY?: number) => boolean
  reveal: SharedValue<number>
  onDismiss: () => void
}

/**
 * Lets the learner drag the whole page away to return to the home. `scroll` is the page's own scrolling, which waits
 * for the decision.
 */
export function usePageDrag({ homeDirection, canDragPage, reveal, onDismiss }: Props) {
  const pageRef = useRef<DrawnView>(null)
  const offset = useSharedValue(0)
  const touchStart = useSharedValue({ x: 0, y: 0 })
  const touchDecision = useSharedValue<ReturnType<typeof decideTouch>>('scroll')
  useScrollGuard(pageRef, () => touchDecision.get() === 'drag')

  const scroll = useNativeGesture({})
  const pan = usePanGesture({
    manualActivation: true,
    block: scroll,
    onTouchesDown: ({ allTouches: [finger] }) => {
      if (!finger) return
      touchStart.set({ x: finger.absoluteX, y: finger.absoluteY })
      touchDecision.set('wait')
    },
    onTouchesMove: ({ handlerTag, allTouches: [finger] }) => {
      if (!finger || touchDecision.get() !== 'wait') return
      const { x, y } = touchStart.get()
      const move = { horizontal: finger.absoluteX - x, towardsHome: (finger.absoluteY - y) * homeDirection }
      const decision = decideTouch(move, canDragPage(y))
      touchDecision.set(decision)
      if (decision === 'drag') GestureStateManager.activate(handlerTag)
      if (decision === 'scroll') GestureStateManager.fail(handlerTag)
    },
    onTouchesUp: ({ handlerTag }) => {
      if (touchDecision.get() === 'wait') GestureStateManager.fail(handlerTag)
    },
    onUpdate: ({ translationY }) => offset.set(homeDirection * Math.max(0, translationY * homeDirection)),
    onDeactivate: ({ velocityY }) => {
      const isDismissed = isPageDismissed({ distance: offset.get() * homeDirection, speed: velocityY * homeDirection })
      if (isDismissed) scheduleOnRN(onDismiss)
      else offset.set(withSpring(0, SLIDE_IN_SPRING))
    },
    onFinalize: () => touchDecision.set('scroll'),
  })

  const lastWheelAt = useRef(0)
  /**
   * The mouse wheel scrolls the page. At the end of the page, a new turn of the wheel goes to the pager, which
   * returns to the home.
   */
  const onWheel = (event: { timeStamp: number; deltaY: number; stopPropagation: () => void }) => {
    const isSameTurn = event.timeStamp - lastWheelAt.current < WHEEL_PAUSE_MS
    if (!isSameTurn && event.deltaY * homeDirection < 0 && canDragPage()) return
    lastWheelAt.current = event.timeStamp
    event.stopPropagation()
  }

  // Keep the offset of a page that was dragged away until it is hidden. Otherwise it would jump back while still
  // visible.
  useAnimatedReaction(
    () => reveal.get() < HIDDEN_REVEAL,
    (isHidden, wasHidden) => {
      if (isHidden && !wasHidden) offset.set(0)
    },
  )
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))
  return { pan, scroll, page: { ref: pageRef, style, onWheel } }
}
