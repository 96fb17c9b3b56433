/*
 * Draws fireworks and a block of text whose motion follows progress values owned by the caller.
 * Entering, exiting and the fireworks each have their own value, and the exit fades whatever is
 * visible. If a second title is given, the first text leaves during the first half of
 * `textChangeProgress`, and the second arrives during the other half.
 */
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { layoutStyles } from '@/design/tokens'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { CongratsBlock } from '@/stage/tutor/CongratsBlock'
import { type ProgressWindow, progressIn } from './enterMotion'

const CONGRATS_WINDOW: ProgressWindow = [0.35, 0.7]
const CONGRATS_RISE_DISTANCE = 24
/** Distance of the fireworks from the top, as a part of the window's height. */
const FIREWORKS_TOP_RATIO = 0.32
const FIREWORKS_SIZE = 110
const GAP = 40

type Props = {
  /** Progress of the animations, from 0 to 1. */
  enterProgress: SharedValue<number>
  exitProgress: SharedValue<number>
  fireworksProgress: SharedValue<number>
  body: string
  title: string
  /** Replaces `body` and `title` while `textChangeProgress` runs from 0 to 1. */
  nextTitle?: string
  textChangeProgress?: SharedValue<number>
}

/** Fireworks on a blue background, with two lines of text. */
export function CongratsSplash({
  enterProgress,
  exitProgress,
  fireworksProgress,
  body,
  title,
  nextTitle,
  textChangeProgress,
}: Props) {
  const { height } = useWindowDimensions()
  // Puts the text below the fireworks. In a window 800 high, they start at 256, and the text at
  // 256 + 110 + 40 = 406.
  const top = { top: height * FIREWORKS_TOP_RATIO + FIREWORKS_SIZE + GAP, marginTop: 0 }
  // The factors multiply, so fully shown fireworks with an exit progress of 0.25 have opacity
  // 0.75. Their size doesn't change on exit.
  const fireworksStyle = useAnimatedStyle(() => ({
    opacity: fireworksProgress.get() * (1 - exitProgress.get()),
    transform: [{ scale: fireworksProgress.get() }],
  }))
  // With `entered` at 0.5, the text has opacity 0.5 and is 12 below its position. Once entered, it
  // rests at 0. With `replaced` at 0.5, it is 12 above and half faded.
  const firstStyle = useAnimatedStyle(() => {
    const entered = progressIn(enterProgress.get(), CONGRATS_WINDOW)
    const replaced = progressIn(textChangeProgress?.get() ?? 0, [0, 0.5])
    // Assumes that the replacement starts after the text has entered. Otherwise the difference
    // could drop below 0.
    const visibleShare = entered - replaced
    return {
      opacity: visibleShare * (1 - exitProgress.get()),
      // The text rises to its position, and on from there when it is replaced.
      transform: [{ translateY: (1 - entered - replaced) * CONGRATS_RISE_DISTANCE }],
    }
  })
  // Stays invisible until `textChangeProgress` passes 0.5, then rises over the same distance as
  // the first text.
  const nextStyle = useAnimatedStyle(() => {
    const entered = progressIn(textChangeProgress?.get() ?? 0, [0.5, 1])
    return {
      opacity: entered * (1 - exitProgress.get()),
      transform: [{ translateY: (1 - entered) * CONGRATS_RISE_DISTANCE }],
    }
  })
  return (
    <>
      <Animated.View
        pointerEvents="none"
        style={[styles.fireworks, { top: height * FIREWORKS_TOP_RATIO }, fireworksStyle]}
      >
        <AnimationView file={animations.fireworksOnBlue} style={layoutStyles.flex1} />
      </Animated.View>
      <CongratsBlock greeting={body} title={title} containerStyle={top} animatedStyle={firstStyle} />
      {nextTitle && <CongratsBlock greeting="" title={nextTitle} containerStyle={top} animatedStyle={nextStyle} />}
    </>
  )
}

const styles = StyleSheet.create({
  fireworks: { position: 'absolute', alignSelf: 'center', width: FIREWORKS_SIZE, height: FIREWORKS_SIZE, zIndex: 6 },
})
