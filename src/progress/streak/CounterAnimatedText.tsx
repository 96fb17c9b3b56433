/*
 * Draws a number as a row of windows, each of which clips a vertical strip of the ten digits. The
 * shared value `count` drives the animated styles directly: a window slides its strip to the right
 * digit, fades out if the number is too short to need it, and shifts sideways to keep the number
 * centred. An invisible copy of the digits measures the window width, and an estimate stands in
 * until that layout arrives.
 */
import { useState } from 'react'
import { StyleSheet, type TextStyle, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, withSpring, withTiming } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { getDigit, getEstimatedDigitWidth, getVisibleDigitCount, MAX_DIGITS } from './digits'

const DIGITS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9]
/** Moves the digits without overshooting. */
const DIGIT_SPRING_CONFIG = { mass: 0.25, damping: 10, stiffness: 100 }

type CounterProps = { count: SharedValue<number>; fontSize: number; digitHeight: number }

/** Shows a number with rolling digits, like a mileage counter. Changes of `count` cause no renders. */
export function CounterAnimatedText({ count, fontSize, digitHeight }: CounterProps) {
  // The layout handler rounds the width up and adds 2, so that the clipping window does not cut
  // off the edge of a digit. A measured 61.2 becomes 64.
  const [measuredWidth, setMeasuredWidth] = useState(0)
  const style = { ...styles.digit, fontSize }
  // With four places this is [0, 1, 2, 3]. The row is laid out in reverse, so place 0 ends up on
  // the far right.
  const placesFromRight = [...Array(MAX_DIGITS).keys()]
  // Zero means that nothing has been measured yet. The estimate for font size 60 is 40.
  const width = measuredWidth || getEstimatedDigitWidth(fontSize)
  return (
    <View style={styles.counter}>
      {/* Measures the width of the widest digit. */}
      <View
        style={styles.measure}
        onLayout={({ nativeEvent }) => setMeasuredWidth(Math.ceil(nativeEvent.layout.width) + 2)}
      >
        <Digits style={style} />
      </View>
      {placesFromRight.map((placeFromRight) => (
        <AnimatedDigit
          key={placeFromRight}
          placeFromRight={placeFromRight}
          count={count}
          width={width}
          height={digitHeight}
          style={style}
        />
      ))}
    </View>
  )
}

type DigitProps = {
  /** 0 is the units, 1 the tens. */
  placeFromRight: number
  count: SharedValue<number>
  width: number
  /**
   * Height of the window and also of each cell in the strip. The two must be equal, because the
   * strip moves by whole multiples of this height.
   */
  height: number
  style: TextStyle
}

/** Shows one digit from a strip of all ten. Leading zeros fade out, and the other digits move to the centre. */
function AnimatedDigit({ placeFromRight, count, width, height, style }: DigitProps) {
  // For a count of 42, two places are visible: 0 and 1 are opaque, 2 and 3 transparent. The
  // visible digits fill the right half of the four-place row, so each window moves left by width *
  // (4 - 2) / 2, which is one digit width, to centre them.
  const digitStyle = useAnimatedStyle(() => {
    const visibleCount = getVisibleDigitCount(count.get())
    return {
      opacity: withTiming(placeFromRight < visibleCount ? 1 : 0),
      transform: [{ translateX: withTiming((-width * (MAX_DIGITS - visibleCount)) / 2) }],
    }
  })
  // For a count of 42, place 1 has the digit 4, so its strip moves up by four cell heights. From 9
  // to 0 the strip rolls back through all digits, as it does not wrap around.
  const stripStyle = useAnimatedStyle(() => {
    const digit = getDigit(count.get(), placeFromRight)
    return { transform: [{ translateY: withSpring(-height * digit, DIGIT_SPRING_CONFIG) }] }
  })
  return (
    <Animated.View style={[styles.window, { width, height }, digitStyle]}>
      <Animated.View style={stripStyle}>
        <Digits style={style} cell={{ width, height }} />
      </Animated.View>
    </Animated.View>
  )
}

/**
 * Without `cell`, the digits keep their natural size and the widest one sets the width of the
 * column, which is what the measurement relies on.
 */
type DigitsProps = { style: TextStyle; cell?: { width: number; height: number } }

function Digits({ style, cell }: DigitsProps) {
  return DIGITS.map((digit) => (
    <View key={digit} style={[styles.cell, cell]}>
      <AppText maxFontSizeMultiplier={1} style={style}>
        {digit}
      </AppText>
    </View>
  ))
}

/**
 * A fixed line height would not follow the font size that the caller passes in, so it is left out.
 */
const { lineHeight: _, ...displayStyle } = typeScale.display3xl

const styles = StyleSheet.create({
  /** Reversed, because the first child is the units digit. */
  counter: { flexDirection: 'row-reverse', justifyContent: 'center' },
  measure: { position: 'absolute', opacity: 0, pointerEvents: 'none' },
  window: { overflow: 'hidden' },
  cell: { alignItems: 'center', justifyContent: 'center' },
  digit: { ...displayStyle, color: colors.content.inverse, fontVariant: ['tabular-nums'] },
})
