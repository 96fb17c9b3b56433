/*
 * Draws a card of the deck and animates it from shared values. `cardPose` turns the card's depth
 * and the drag distance into position, tilt, colour and opacity, so a drag moves the card without
 * a React render. The plain number `frontIndex` changes by render instead, and decides which card
 * can be reached and which one carries the result faces.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { layoutStyles, radius } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { cardPose, resultOpacity } from './cardPose'
import { ResultFace } from './ResultFace'
import type { CardDeck } from './useCardDeck'

/**
 * A larger value makes the tilt look flatter.
 */
const PERSPECTIVE = 1500

type Props = { index: number; cardHeight: number; deck: CardDeck; children: ReactNode }

/** One card of the deck. Its position depends on how far its `index` is behind the front card. */
export function FlipCard({ index, cardHeight, deck, children }: Props) {
  const { t } = useLocalization()
  const { sharedFrontIndex, dragY, frontIndex } = deck
  const isFront = index === frontIndex
  const style = useAnimatedStyle(() => {
    // The first argument is the card's depth: 0 for the front card. With `index` 5 and a shared
    // front index of 4 it is 1, the card just behind.
    const { opacity, zIndex, y, scale, tilt, surface } = cardPose(
      index - sharedFrontIndex.get(),
      dragY.get(),
      cardHeight,
    )
    // The order of the transforms matters. `perspective` must precede `rotateX` to give it depth,
    // and `translateY` precedes the rotation and the scale so that neither changes the distance
    // moved.
    return {
      opacity,
      zIndex,
      backgroundColor: surface,
      transformOrigin: getTiltOrigin(tilt),
      transform: [{ perspective: PERSPECTIVE }, { translateY: y }, { rotateX: `${tilt}deg` }, { scale }],
    }
  })
  // Separate from the card's own opacity, so that the content can fade while the surface stays
  // visible.
  const contentStyle = useAnimatedStyle(() => ({
    opacity: cardPose(index - sharedFrontIndex.get(), dragY.get(), cardHeight).contentOpacity,
  }))
  return (
    <Animated.View
      role="group"
      aria-label={t('new.vocab.practice')}
      {...unreachableIf(!isFront)}
      style={[styles.card, { height: cardHeight }, style]}
    >
      <Animated.View style={[layoutStyles.flex1, contentStyle]}>{children}</Animated.View>
      {isFront && <ResultFaces deck={deck} />}
    </Animated.View>
  )
}

/**
 * Returns the edge that stays in place while the card tilts: the top for 10 degrees, the bottom
 * for -10. The origin also applies to the scale, so an untilted card shrinks around its centre.
 * The animated style calls this on the UI thread, which requires the `worklet` directive.
 */
function getTiltOrigin(tilt: number) {
  'worklet'
  if (tilt === 0) return 'center'
  return tilt > 0 ? 'top' : 'bottom'
}

/**
 * Both faces stay mounted over the front card's content, and `dragY` decides how visible each one
 * is. While `showsResult` is false, both are transparent, as for a card that leaves without a
 * rating. They let touches through to the content and are hidden from screen readers.
 */
function ResultFaces({ deck: { dragY, showsResult } }: { deck: CardDeck }) {
  const { t } = useLocalization()
  const masteredStyle = useAnimatedStyle(() => ({ opacity: showsResult.get() ? resultOpacity(dragY.get(), 'up') : 0 }))
  const learningStyle = useAnimatedStyle(() => ({
    opacity: showsResult.get() ? resultOpacity(dragY.get(), 'down') : 0,
  }))
  return (
    <>
      <Animated.View aria-hidden style={[styles.result, masteredStyle]}>
        <ResultFace icon="check" title={t('new.practice.mastered')} note={t('new.practice.mastered.subtitle')} />
      </Animated.View>
      <Animated.View aria-hidden style={[styles.result, learningStyle]}>
        <ResultFace
          icon="close"
          title={t('new.practice.stillLearning')}
          note={t('new.practice.stillLearning.subtitle')}
        />
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  card: { position: 'absolute', top: 0, width: '100%', borderRadius: radius.large, overflow: 'hidden' },
  result: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
