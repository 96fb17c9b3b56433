import { useRef } from 'react'
import { useWindowDimensions } from 'react-native'
import { GestureStateManager, useNativeGesture, usePanGesture } from 'react-native-gesture-handler'
import { cancelAnimation, type SharedValue, useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { DrawnView } from '@/platform/drawing/viewCapture'
import { useScrollGuard } from '@/platform/touch/useScrollGuard'
import { PAGES, WHEEL_PAUSE_MS } from '../pager/useHomePager'
import { decideTouch, isPageDismissed } from './pageDragRules'

const SLIDE_IN_SPRING = { damping: 20, stiffness: 140, mass: 0.9, energyThreshold: 1e-4 }

type Props = {
  /** Direction of a drag towards the home. 1: down. -1: up. */
  homeDirection: 1 | -1
  /**
   * A worklet that returns whether a drag from the height `startY` may move the page. Otherwise the page scrolls. The
   * mouse wheel has no `startY`.
   */
  canDragPage: (startY?: number) => boolean
  /** Position of the home's pager. */
  position: SharedValue<number>
  onDismiss: () => void
}

/**
 * Lets the learner drag the whole page away to return to the home. `scroll` is the page's own scrolling, which waits
 * for the decision.
 */
export function usePageDrag({ homeDirection, canDragPage, position, onDismiss }: Props) {
  const pageRef = useRef<DrawnView>(null)
  const { height } = useWindowDimensions()
  const dragStart = useSharedValue(0)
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
    onActivate: () => {
      cancelAnimation(position)
      dragStart.set(position.get())
    },
    onUpdate: ({ translationY }) => {
      const distance = Math.max(0, translationY * homeDirection)
      position.set(dragStart.get() - (homeDirection * distance) / height)
    },
    onDeactivate: ({ translationY, velocityY }) => {
      const release = { distance: translationY * homeDirection, speed: velocityY * homeDirection }
      if (isPageDismissed(release)) scheduleOnRN(onDismiss)
      else position.set(withSpring(PAGES.home + homeDirection, SLIDE_IN_SPRING))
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

  // Android merges plain views into their parents, which would not get the touches between the page's contents.
  return { pan, scroll, page: { ref: pageRef, onWheel, collapsable: false } }
}
