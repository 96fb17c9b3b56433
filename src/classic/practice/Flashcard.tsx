/*
 * Draws one card of a swipeable stack and turns drags, or calls through its ref, into a rating to
 * the left or right. The shared value `x` drives everything sideways: the card's position and
 * tilt, the fading of its two faces and the rating labels that replace them. `rotation` separately
 * turns the faces over. Gesture and animation callbacks run on the UI thread and go back to the
 * React thread through `scheduleOnRN`, because the refs that block repeated swipes and flips are
 * used there.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { VocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { triggerHaptic } from '@/platform/touch/haptics'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'
import { BackFace, cardShape, FrontFace } from './flashcardFaces'

const EXIT = { duration: 100 }
const ENTRANCE = { duration: 150 }
const FLIP = { duration: 300 }
/** A card counts as swiped if it is dragged across this fraction of the window's width. */
const SWIPE_THRESHOLD = 0.2
/**
 * Degrees of tilt when the card is a full window width from its place. In a window 400 wide, a
 * drag of 100 tilts it by 7.5 degrees.
 */
const FULL_TILT = 30

export type Side = 'left' | 'right'
/**
 * Lets the parent throw the card out without a drag. Both calls end in the same `swipeTo` as the
 * gesture, so they share its guard and its callbacks.
 */
export type FlashcardHandle = { swipeLeft: () => void; swipeRight: () => void }

export type FlashcardProps = {
  ref?: Ref<FlashcardHandle>
  vocab: VocabItem
  /** Only the top card can be swiped and turned over. The next card is behind it. */
  isTop: boolean
  onSwipeLeft: () => void
  onSwipeRight: () => void
  goBack: () => void
  /** Side from which the card slides in. Read only when the card is mounted. */
  entryDirection: Side | null
}

export function Flashcard({ ref, vocab, isTop, onSwipeLeft, onSwipeRight, entryDirection, ...face }: FlashcardProps) {
  const { t } = useLocalization()
  const { width } = useWindowDimensions()
  const offscreenX = { left: -width, right: width }
  // Only the first render uses this starting value, so a later change of `entryDirection` cannot
  // move a mounted card.
  const x = useSharedValue(entryDirection ? offscreenX[entryDirection] : 0)
  const y = useSharedValue(0)
  const rotation = useSharedValue(0)
  const isFlipping = useRef(false)
  /** The card has already been swiped. A second swipe would skip the next word. */
  const isLeaving = useRef(false)
  useEffect(() => {
    x.set(withTiming(0, ENTRANCE))
  }, [x])

  // Moves the card out of the window first and reports the rating when that animation ends, so the
  // parent does not replace the card while it is still visible. `isLeaving` is never reset: a card
  // that has left needs a new mount before it can be swiped again.
  function swipeTo(side: Side) {
    if (isLeaving.current) return
    isLeaving.current = true
    const report = side === 'right' ? onSwipeRight : onSwipeLeft
    x.set(
      withTiming(offscreenX[side], EXIT, () => {
        scheduleOnRN(report)
      }),
    )
  }
  // Without a dependency list the handle is rebuilt after each render, so it calls a `swipeTo`
  // with the current window width and callbacks.
  useImperativeHandle(ref, () => ({ swipeLeft: () => swipeTo('left'), swipeRight: () => swipeTo('right') }))

  // Ignores presses during a turn. That also keeps the comparison with 0 below reliable, since
  // `rotation` then rests at exactly 0 or 180 rather than between them.
  function toggleFlip() {
    if (isFlipping.current) return
    isFlipping.current = true
    triggerHaptic('medium')
    const stopFlipping = () => {
      isFlipping.current = false
    }
    rotation.set(withTiming(rotation.get() === 0 ? 180 : 0, FLIP, () => scheduleOnRN(stopFlipping)))
  }

  // The gesture starts only after 8 points of movement in some direction, which leaves taps to the
  // faces.
  const pan = usePanGesture({
    enabled: isTop,
    activeOffsetX: [-8, 8],
    activeOffsetY: [-8, 8],
    onUpdate: ({ translationX, translationY }) => {
      x.set(translationX)
      y.set(translationY)
    },
    // In a window 400 wide the limit is 80: a drag of 81 to the right rates the card, while one of
    // exactly 80 slides back. Only the horizontal distance counts, so a vertical drag returns too.
    onDeactivate: ({ translationX }) => {
      if (Math.abs(translationX) > width * SWIPE_THRESHOLD) {
        scheduleOnRN(swipeTo, translationX > 0 ? 'right' : 'left')
      } else {
        x.set(withTiming(0, EXIT))
        y.set(withTiming(0, EXIT))
      }
    },
  })

  // The order matters: moving before rotating keeps the card under the finger, because a rotation
  // placed first would also turn the axes of the movement.
  const cardStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: x.get() },
      { translateY: y.get() },
      { rotate: `${interpolate(x.get(), [-width, width], [-FULL_TILT, FULL_TILT])}deg` },
    ],
  }))
  // The faces fade out over the same distance as the rating fades in, so the rating is fully
  // visible just where letting go would count.
  const threshold = width * SWIPE_THRESHOLD
  const facesStyle = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(x.get()), [0, threshold], [1, 0], 'clamp'),
  }))
  const faceProps = { vocab, onFlip: toggleFlip, ...face }
  return (
    <GestureDetector gesture={pan}>
      <Animated.View style={[styles.card, cardStyle]}>
        <View style={styles.base} />
        <Animated.View style={[StyleSheet.absoluteFill, facesStyle]}>
          <TurnedFace rotation={rotation} offset={0} isTop={isTop}>
            <FrontFace {...faceProps} />
          </TurnedFace>
          <TurnedFace rotation={rotation} offset={180} isTop={isTop}>
            <BackFace {...faceProps} />
          </TurnedFace>
        </Animated.View>
        <SwipeRating x={x} threshold={-threshold} label={t('vocab.practice.learning')} />
        <SwipeRating x={x} threshold={threshold} label={t('vocab.practice.mastered')} />
      </Animated.View>
    </GestureDetector>
  )
}

type TurnedFaceProps = { rotation: SharedValue<number>; offset: number; isTop: boolean; children: ReactNode }

/** One side of the card. Touches and screen readers reach it only while it faces the learner. */
function TurnedFace({ rotation, offset, isTop, children }: TurnedFaceProps) {
  // The back has an offset of 180, so at rotation 0 its angle is 180 and it faces away. At
  // rotation 180 its angle is 360, which the remainder makes 0, and it faces the learner. At
  // exactly 90 neither side does.
  const isTowardsLearner = useDerivedValue(() => {
    const angle = (rotation.get() + offset) % 360
    return angle < 90 || angle > 270
  })
  const isReachable = useDerivedValue(() => isTop && isTowardsLearner.get())
  const turnedStyle = useAnimatedStyle(() => ({
    transform: [{ perspective: 1000 }, { rotateY: `${rotation.get() + offset}deg` }],
    zIndex: isTowardsLearner.get() ? 1 : 0,
  }))
  return (
    <ReachableWhile shown={isReachable} style={[styles.face, turnedStyle]}>
      {children}
    </ReachableWhile>
  )
}

/** Shows which rating a swipe in this direction gives. It fades in while the card is dragged. */
function SwipeRating({ x, threshold, label }: { x: SharedValue<number>; threshold: number; label: string }) {
  // Dividing by a signed threshold picks the direction. With a threshold of -80, `x` at -40 gives
  // 0.5 and half opacity, while `x` at 40 gives -0.5, which is clamped to 0.
  const fadeStyle = useAnimatedStyle(() => ({ opacity: interpolate(x.get() / threshold, [0, 1], [0, 1], 'clamp') }))
  return (
    <Animated.View aria-hidden style={[styles.rating, fadeStyle]}>
      <View style={styles.label}>
        <StyledText type="title">{label}</StyledText>
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  card: { ...StyleSheet.absoluteFill },
  /** Covers the next card while the two sides fade or turn. */
  base: { ...cardShape, ...StyleSheet.absoluteFill },
  face: { ...StyleSheet.absoluteFill, backfaceVisibility: 'hidden' },
  rating: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  label: {
    ...cardShape,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: classicColors.primary,
  },
})
