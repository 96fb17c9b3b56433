import { type ComponentProps, type ReactNode, useRef, useState } from 'react'
import { type HostInstance, StyleSheet, Text, type TextLayoutEvent } from 'react-native'
import { scaleTypography } from './scaleTypography'

/** Height of a capital letter in Lexend, the app's font, relative to the font size. */
const CAPITAL_HEIGHT = 0.7
/** How far a measured size may be below the minimum, because phones round sizes to whole pixels. */
const TOLERANCE = 0.05
/** A text that has shrunk because it is too long fills at least this part of its width. */
const FILLED_WIDTH = 0.8
/** If the line of a cut text becomes wider by this factor, the text is fitted again. */
const MORE_ROOM_FACTOR = 1.1

/** A single word. Scripts without spaces, such as Thai and Japanese, are excluded: their texts can break anywhere. */
const SINGLE_WORD = /^[^\s\u0E00-\u109F\u2E80-\uFFFF]+$/

/**
 * Text that shrinks until it fits its lines, but not below `minimumFontScale`: a longer text is drawn at that size,
 * uses all its lines and ends in "…". `adjustsFontSizeToFit` alone ignores `minimumFontScale`, goes down to 4 points,
 * and keeps the line height of the full size, so that a second line has no room.
 */
export function FittedText({ minimumFontScale = 0.4, style, ...props }: ComponentProps<typeof Text>) {
  const [tooLongText, setTooLongText] = useState<ReactNode>()
  const widestLine = useRef(0)
  const isCut = tooLongText !== undefined && tooLongText === props.children
  const fullStyle = StyleSheet.flatten(style) ?? {}
  // With several lines, phones would break a long word instead of shrinking it.
  const isOneLine = !isCut && SINGLE_WORD.test(String(props.children))
  const minimumSize = (fullStyle.fontSize ?? 0) * minimumFontScale

  function handleTextLayout({ nativeEvent, currentTarget }: TextLayoutEvent) {
    const [line] = nativeEvent.lines
    if (!line) return
    const hasMoreRoom = line.width > widestLine.current * MORE_ROOM_FACTOR
    widestLine.current = Math.max(widestLine.current, line.width)
    if (isCut) {
      if (hasMoreRoom) setTooLongText(undefined)
      return
    }
    const drawnSize = line.capHeight / CAPITAL_HEIGHT
    const isTooSmall = drawnSize < minimumSize * (1 - TOLERANCE)
    // Android also reports 4 points for some texts that fit, because it compares their height with a rounded one.
    const { offsetWidth } = currentTarget as HostInstance
    const fillsWidth = nativeEvent.lines.some(({ width }) => width > offsetWidth * FILLED_WIDTH)
    if (isTooSmall && fillsWidth) setTooLongText(props.children)
  }

  return (
    <Text
      {...props}
      numberOfLines={isOneLine ? 1 : props.numberOfLines}
      adjustsFontSizeToFit={!isCut}
      onTextLayout={handleTextLayout}
      style={isCut ? [scaleTypography(minimumFontScale, fullStyle), styles.cut] : style}
    />
  )
}

// A container as high as one full-size line would hide the second line.
const styles = StyleSheet.create({ cut: { maxHeight: undefined } })
