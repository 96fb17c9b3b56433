/*
 * Draws the talk button from shared values that its parent animates. The arc's path, its rotation
 * and the disc's scale are computed in animated styles and props, so volume changes need no new
 * render. Whether `onPressIn` is given decides if it acts as a button or as a mere picture.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps, useAnimatedStyle } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../colors'
import { ARC_WIDTH, arcPath, DISC_RADIUS, TALK_BUTTON_SIZE } from './geometry'
import { HoldToSpeakHint } from './HoldToSpeakHint'

/** By default, browsers report a press late, in case the finger scrolls. */
const IMMEDIATE_PRESS = { delayPressIn: 0 }

/**
 * Lets `d` change through animated props, which a plain `Path` doesn't support.
 */
const AnimatedPath = Animated.createAnimatedComponent(Path)

type RecordingButtonVisualProps = {
  size?: number
  /** Size of the disc. 1 is its size while the button is not pressed. */
  scale: SharedValue<number>
  /** From 0 to 100. */
  arcProgress: SharedValue<number>
  /** In degrees. */
  rotation: SharedValue<number>
  /**
   * Without it, the element has the role of an image, can't be reached with the Tab key and is
   * labelled as listening instead of asking for a hold.
   */
  onPressIn?: () => void
  onPressOut?: () => void
  showHint: boolean
}

/** A disc that grows with the volume, and a rotating arc around it. */
export function RecordingButtonVisual({
  size = TALK_BUTTON_SIZE,
  scale,
  arcProgress,
  rotation,
  onPressIn,
  onPressOut,
  showHint,
}: RecordingButtonVisualProps) {
  const { t } = useLocalization()
  const rotationStyle = useAnimatedStyle(() => ({ transform: [{ rotate: `${rotation.get()}deg` }] }))
  // The path depends on the disc's scale as well as on the progress, so it is computed again when
  // either changes.
  const arcProps = useAnimatedProps(() => ({ d: arcPath(size, scale.get(), arcProgress.get()) }))
  // A transform leaves the layout size alone, so a growing disc doesn't move its surroundings.
  const discStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))
  // `DISC_RADIUS` is a fraction of `size`, like `ARC_WIDTH`, so disc and arc keep their
  // proportions at any button size.
  const diameter = 2 * DISC_RADIUS * size
  return (
    <View>
      <Pressable
        role={onPressIn ? 'button' : 'img'}
        tabIndex={onPressIn ? 0 : -1}
        aria-label={t(onPressIn ? 'speak.conversation.holdToSpeak' : 'vocab.practice.listening')}
        {...IMMEDIATE_PRESS}
        onPressIn={onPressIn}
        onPressOut={onPressOut}
        style={[styles.area, { width: size, height: size }]}
      >
        <Animated.View style={[StyleSheet.absoluteFill, rotationStyle]}>
          <Svg width={size} height={size}>
            <AnimatedPath
              animatedProps={arcProps}
              stroke={classicColors.primary}
              strokeWidth={ARC_WIDTH * size}
              strokeLinecap="round"
              fill="none"
            />
          </Svg>
        </Animated.View>
        <Animated.View style={[styles.disc, { width: diameter, height: diameter }, discStyle]} />
      </Pressable>
      {showHint && <HoldToSpeakHint />}
    </View>
  )
}

/**
 * `userSelect` keeps a long hold from selecting text in browsers. The large `borderRadius` makes
 * the disc round at any diameter.
 */
const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center', userSelect: 'none' },
  disc: { borderRadius: 9999, backgroundColor: classicColors.primary },
})
