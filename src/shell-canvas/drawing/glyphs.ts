/*
 * Parses the outlines of single-colour icons when the module loads, and draws them in a given
 * colour and size.
 */
import { type SkColor, Skia, type SkPath } from '@shopify/react-native-skia'
import { type Pen, setFill, withTransform } from './pen'

/** Filled icons on a grid of 24 units. */
const OUTLINES = {
  check: 'M20.207 7.20703L9.75 17.6641L4.29297 12.207L5.70703 10.793L9.75 14.8359L18.793 5.79297L20.207 7.20703Z',
  close:
    'M18.707 6.70703L13.4141 12L18.707 17.293L17.293 18.707L12 13.4141L6.70703 18.707L5.29297 17.293L10.5859 12L5.29297 6.70703L6.70703 5.29297L12 10.5859L17.293 5.29297L18.707 6.70703Z',
}

const GRID = 24

function glyph(outline: string) {
  const path = Skia.Path.MakeFromSVGString(outline)
  // Fails on loading rather than in the middle of a frame.
  if (!path) throw new Error('A glyph has no valid outline')
  return path
}

/**
 * These paths are shared by all callers, so nobody may dispose of them after drawing.
 */
export const checkGlyph = glyph(OUTLINES.check)
export const closeGlyph = glyph(OUTLINES.close)

type GlyphPosition = { x: number; y: number; size?: number }

export function drawGlyph(pen: Pen, path: SkPath, { x, y, size = GRID }: GlyphPosition, color: SkColor, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, color, opacity)
  // `x` and `y` are the top left corner, not the centre. A size of 12 scales the grid by 0.5.
  withTransform(pen, { x, y, scale: size / GRID }, () => pen.canvas.drawPath(path, pen.paint))
}
