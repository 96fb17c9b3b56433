import { Children, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { DotIndicator } from '@/design/DotIndicator'
import { layoutStyles, spacing } from '@/design/tokens'
import { cardPose, SLOT_OFFSET_Y } from './carousel/cardPose'
import { useCardStack } from './carousel/useCardStack'

type Props = {
  children: ReactNode
  cardHeight?: number
  onIndexChange?: (index: number) => void
  showDots?: boolean
}

/** An endless stack of cards. A swipe down shows the next card, a swipe up the previous one. */
export function StackedCardCarousel({ children, cardHeight, onIndexChange, showDots = true }: Props) {
  const { height: windowHeight } = useWindowDimensions()
  const cards = Children.toArray(children)
  const height = cardHeight ?? windowHeight * 0.55
  const stack = useCardStack({ count: cards.length, onIndexChange })
  return (
    <View style={layoutStyles.fullWidth}>
      <GestureDetector gesture={stack.gesture}>
        <View style={[styles.cards, { height: height + SLOT_OFFSET_Y }]}>
          {cards.map((card, index) => (
            <StackedCard
              // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change their order
              key={index}
              index={index}
              count={cards.length}
              cardHeight={height}
              stack={stack}
            >
              {card}
            </StackedCard>
          ))}
        </View>
      </GestureDetector>
      {showDots && <DotIndicator count={cards.length} activeIndex={stack.animatedIndex} />}
    </View>
  )
}

/** Returns the height that the stack needs in addition to its cards. */
export const getStackedCardCarouselChromeHeight = (showDots: boolean) =>
  SLOT_OFFSET_Y + (showDots ? spacing[32] + spacing[48] : 0)

type CardProps = {
  index: number
  count: number
  cardHeight: number
  stack: ReturnType<typeof useCardStack>
  children: ReactNode
}

function StackedCard({ index, count, cardHeight, stack, children }: CardProps) {
  const pose = useAnimatedStyle(() => {
    const { y, scale, opacity, z } = cardPose(index, {
      activeIndex: stack.activeIndex.get(),
      count,
      cardHeight,
      phase: stack.phase.get(),
      settleProgress: stack.settleProgress.get(),
      dragY: stack.dragY.get(),
      releaseY: stack.releaseY.get(),
    })
    return { opacity, zIndex: z, transform: [{ translateY: y }, { scale }] }
  })
  return <Animated.View style={[styles.card, { height: cardHeight }, pose]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  // `zIndex` puts the cards in front of the dots, and keeps the cards' own z-indexes within this view.
  cards: { width: '100%', zIndex: 2 },
  card: { position: 'absolute', top: SLOT_OFFSET_Y, width: '100%' },
})
