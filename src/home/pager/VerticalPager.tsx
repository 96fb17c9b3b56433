import { Children, type ReactNode, type WheelEvent } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  cancelAnimation,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { colors } from '@/design/tokens'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { PAGE_SPRING } from './useHomePager'

const FLING_SPEED = 500

type Props = {
  children: ReactNode
  /** Index of the visible page, with fractions while the pager moves. */
  position: SharedValue<number>
  currentPage: number
  /** True while another screen covers all pages. */
  isCovered: boolean
  draggable: SharedValue<boolean>
  onPageSelected: (page: number) => void
  /** Only called in browsers. */
  onWheel: (event: WheelEvent) => void
}

/**
 * Shows its children as pages below each other, each as large as the window. All stay mounted. Moving causes no
 * renders.
 */
export function VerticalPager({
  children,
  position,
  currentPage,
  isCovered,
  draggable,
  onPageSelected,
  onWheel,
}: Props) {
  const { height } = useWindowDimensions()
  const count = Children.count(children)
  const lastPage = count - 1
  const dragStart = useSharedValue(0)

  const pan = usePanGesture({
    enabled: draggable,
    activeOffsetY: [-10, 10],
    failOffsetX: [-16, 16],
    onActivate: () => {
      cancelAnimation(position)
      dragStart.set(position.get())
    },
    onUpdate: ({ translationY }) => position.set(dragStart.get() - translationY / height),
    onDeactivate: ({ velocityY }) => {
      const page = pageAfterDrag({ position: position.get(), velocityY, lastPage })
      position.set(withSpring(page, { ...PAGE_SPRING, velocity: -velocityY / height }))
      if (page !== currentPage) scheduleOnRN(onPageSelected, page)
    },
  })

  const stripStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: `${(-100 * position.get()) / count}%` }],
  }))
  return (
    <GestureDetector gesture={pan}>
      <View style={styles.window} {...{ onWheel }}>
        <Animated.View style={[{ height: `${100 * count}%` }, stripStyle]}>
          {Children.map(children, (page, index) => (
            <View {...unreachableIf(isCovered || index !== currentPage)} style={styles.page}>
              {page}
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

type Drag = { position: number; velocityY: number; lastPage: number }

/** Returns the page on which a drag ends. A fast drag goes on to the next page, a slow one to the nearest. */
export function pageAfterDrag({ position, velocityY, lastPage }: Drag) {
  'worklet'
  const positionInRange = Math.max(0, Math.min(lastPage, position))
  if (velocityY < -FLING_SPEED) return Math.ceil(positionInRange)
  if (velocityY > FLING_SPEED) return Math.floor(positionInRange)
  return Math.round(positionInRange)
}

const styles = StyleSheet.create({
  window: { flex: 1, ...clippedStyle },
  page: { flex: 1, backgroundColor: colors.background.subtle, ...clippedStyle },
})
