import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { layoutStyles } from '@/design/tokens'
import { AnimationView } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { CongratsBlock } from '@/stage/tutor/CongratsBlock'
import { type ProgressWindow, progressIn } from './enterMotion'

const CONGRATS_WIN: ProgressWindow = [0.35, 0.7]
const CONGRATS_TRANSLATE_FROM = 24
const TOP = 0.32
const FIREWORKS_SIZE = 110
const GAP = 40

type Props = {
  /** Progress of the animations, from 0 to 1. */
  enter: SharedValue<number>
  exit: SharedValue<number>
  fireworks: SharedValue<number>
  fireworksShown: boolean
  body: string
  title: string
  /** Replaces `body` and `title` while `swap` runs from 0 to 1. */
  nextTitle?: string
  swap?: SharedValue<number>
}

/** Fireworks on a blue background, with two lines of text. */
export function CongratsSplash({ enter, exit, fireworks, fireworksShown, body, title, nextTitle, swap }: Props) {
  const { height } = useWindowDimensions()
  const top = { top: height * TOP + FIREWORKS_SIZE + GAP, marginTop: 0 }
  const fireworksStyle = useAnimatedStyle(() => ({
    opacity: fireworks.get() * (1 - exit.get()),
    transform: [{ scale: fireworks.get() }],
  }))
  const firstStyle = useAnimatedStyle(() => {
    const entered = progressIn(enter.get(), CONGRATS_WIN)
    const replaced = progressIn(swap?.get() ?? 0, [0, 0.5])
    const visibleShare = entered - replaced
    return {
      opacity: visibleShare * (1 - exit.get()),
      // The text rises to its position, and on from there when it is replaced.
      transform: [{ translateY: (1 - entered - replaced) * CONGRATS_TRANSLATE_FROM }],
    }
  })
  const nextStyle = useAnimatedStyle(() => {
    const entered = progressIn(swap?.get() ?? 0, [0.5, 1])
    return {
      opacity: entered * (1 - exit.get()),
      transform: [{ translateY: (1 - entered) * CONGRATS_TRANSLATE_FROM }],
    }
  })
  return (
    <>
      {fireworksShown && (
        <Animated.View pointerEvents="none" style={[styles.fireworks, { top: height * TOP }, fireworksStyle]}>
          <AnimationView file={animations.fireworksOnBlue} style={layoutStyles.flex1} />
        </Animated.View>
      )}
      <CongratsBlock greeting={body} title={title} containerStyle={top} animatedStyle={firstStyle} />
      {nextTitle && <CongratsBlock greeting="" title={nextTitle} containerStyle={top} animatedStyle={nextStyle} />}
    </>
  )
}

const styles = StyleSheet.create({
  fireworks: { position: 'absolute', alignSelf: 'center', width: FIREWORKS_SIZE, height: FIREWORKS_SIZE, zIndex: 6 },
})
