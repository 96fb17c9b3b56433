/*
 * Shows cards as an endless stack that vertical swipes move. The pan gesture writes two shared
 * values: `dragY` follows the finger and springs back to 0 on release, while `position` springs to
 * a whole number, one step further after a swipe. Each card derives its pose from both values and
 * its own index in an animated style, so the motion needs no React render. `position` isn't
 * wrapped to the number of cards: it grows beyond the last one and becomes negative before the
 * first, and the poses and the dots get it in this form.
 */
import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { DotIndicator } from '@/design/indicators/DotIndicator'
import { getCardSwipe } from '@/design/press/swipe'
import { layoutStyles } from '@/design/tokens'
import { triggerHaptic } from '@/platform/touch/haptics'
import { getStackPose, rubberBand, SLOT_OFFSET_Y } from './stackPose'

type Props = { cardHeight: number; children: ReactNode }

/** An endless stack of cards. A swipe down shows the next card, a swipe up the previous one. */
export function StackedCardCarousel({ cardHeight, children }: Props) {
  // Drops empty children such as null or false, so that the indexes and the count cover only real
  // cards.
  const cards = Children.toArray(children)
  const { gesture, position, dragY } = useCardStack()
  return (
    <View style={layoutStyles.fullWidth}>
      <GestureDetector gesture={gesture}>
        <View style={[styles.cards, { height: cardHeight + SLOT_OFFSET_Y }]}>
          {cards.map((card, index) => (
            <StackedCard
              // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change their order
              key={index}
              index={index}
              count={cards.length}
              cardHeight={cardHeight}
              position={position}
              dragY={dragY}
            >
              {card}
            </StackedCard>
          ))}
        </View>
      </GestureDetector>
      <DotIndicator count={cards.length} activeIndex={position} />
    </View>
  )
}

/** Duration of the animation after a slow swipe, and after one with `FAST_VELOCITY`, in ms. */
const SETTLE_MS = { slow: 420, fast: 260 }
const FAST_VELOCITY = 3000

const STEPS = { down: 1, up: -1 }

function useCardStack() {
  const position = useSharedValue(0)
  const dragY = useSharedValue(0)
  // The pan starts only after 10 points of vertical movement, so a tap or a slight shake doesn't
  // move the stack.
  const gesture = usePanGesture({
    activeOffsetY: [-10, 10],
    onUpdate: ({ translationY }) => dragY.set(rubberBand(translationY)),
    onDeactivate: (event) => {
      const swipe = getCardSwipe(event)
      const speed = Math.abs(event.velocityY)
      // A release at a speed of 1500 gives 340 ms, halfway between slow and fast. Above 3000, the
      // clamp keeps it at 260 ms.
      const duration = interpolate(speed, [0, FAST_VELOCITY], [SETTLE_MS.slow, SETTLE_MS.fast], 'clamp')
      // With a damping ratio of 1, the stack settles without swinging past the target card.
      const spring = { duration, dampingRatio: 1 }
      dragY.set(withSpring(0, spring))
      const step = swipe ? STEPS[swipe] : 0
      // Rounds first, because an earlier spring may still be running. At 1.7, a swipe down goes to
      // 3, and a release without a swipe settles on 2. Without the rounding, the stack could come
      // to rest between two cards.
      position.set(withSpring(Math.round(position.get()) + step, spring))
      // The gesture's callbacks run on the UI thread, so the haptic has to be scheduled on the
      // React Native thread.
      if (swipe) scheduleOnRN(triggerHaptic, 'light')
    },
  })
  return { gesture, position, dragY }
}

type CardProps = {
  index: number
  count: number
  cardHeight: number
  position: SharedValue<number>
  dragY: SharedValue<number>
  children: ReactNode
}

function StackedCard({ index, count, cardHeight, position, dragY, children }: CardProps) {
  // Reading both shared values in here makes the style update whenever one of them changes.
  const style = useAnimatedStyle(() => {
    const stack = { count, cardHeight, position: position.get(), dragY: dragY.get() }
    const { y, scale, opacity, zIndex } = getStackPose(index, stack)
    return { opacity, zIndex, transform: [{ translateY: y }, { scale }] }
  })
  return <Animated.View style={[styles.card, { height: cardHeight }, style]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  // `zIndex` puts the cards in front of the dots, and keeps the cards' own z-indexes within this view.
  cards: { width: '100%', zIndex: 2 },
  card: { position: 'absolute', top: SLOT_OFFSET_Y, width: '100%' },
})
