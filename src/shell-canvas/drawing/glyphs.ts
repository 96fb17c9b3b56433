import { FillType, type SkColor, Skia, type SkPath } from '@shopify/react-native-skia'
import { type Pen, setFill, withTransform } from './pen'

/** Filled icons on a grid of 24 units. */
const OUTLINES = {
  back: 'M15.207 7.20703L10.414 12L15.207 16.793L13.7929 18.207L8.29289 12.707C7.90237 12.3165 7.90237 11.6835 8.29289 11.293L13.7929 5.79297L15.207 7.20703Z',
  check: 'M20.207 7.20703L9.75 17.6641L4.29297 12.207L5.70703 10.793L9.75 14.8359L18.793 5.79297L20.207 7.20703Z',
  close:
    'M18.707 6.70703L13.4141 12L18.707 17.293L17.293 18.707L12 13.4141L6.70703 18.707L5.29297 17.293L10.5859 12L5.29297 6.70703L6.70703 5.29297L12 10.5859L17.293 5.29297L18.707 6.70703Z',
  history:
    'M12 2c5.5228 0 10 4.47715 10 10 0 5.5228 -4.4772 10 -10 10 -5.18533 0 -9.44845 -3.9467 -9.9502 -9h2.01465C4.55669 16.9462 7.92049 20 12 20c4.4183 0 8 -3.5817 8 -8 0 -4.41828 -3.5817 -8 -8 -8 -2.95964 0 -5.54402 1.60844 -6.92773 4H8.5v2H3c-0.55228 0 -1 -0.44772 -1 -1V3.5h2v2.50098C5.82386 3.57234 8.72728 2 12 2m1 9.5859 3.707 3.7071 -1.414 1.414 -4 -4C11.1054 12.5195 11 12.2652 11 12V7h2z',
  badge:
    'M12 1c4.4183 0 8 3.58172 8 8 0 2.0279 -0.7563 3.8781 -2 5.2881V21.5c0 0.3161 -0.1497 0.614 -0.4033 0.8027 -0.2535 0.1884 -0.5813 0.246 -0.8838 0.1553L12 21.0439 7.28711 22.458c-0.30255 0.0907 -0.63031 0.0331 -0.88379 -0.1553C6.14971 22.114 6 21.8161 6 21.5v-7.2119C4.75633 12.8781 4 11.0279 4 9c0 -4.41828 3.58172 -8 8 -8m4 14.9268C14.823 16.6079 13.4577 17 12 17s-2.82301 -0.3921 -4 -1.0732v4.2285l3.7129 -1.1133 0.1426 -0.0313c0.1439 -0.021 0.2912 -0.0108 0.4316 0.0313L16 20.1553zM12 3C8.68629 3 6 5.68629 6 9c0 3.3137 2.68629 6 6 6 3.3137 0 6 -2.6863 6 -6 0 -3.31371 -2.6863 -6 -6 -6m1.1777 4.2998 3.045 0.24512 -2.3116 2L14.5996 12.5 12 10.9219 9.40039 12.5l0.68851 -2.95508 -2.31156 -2 3.04496 -0.24512L12 4.5z',
}

const GRID = 24

function glyph(outline: string, fillType = FillType.Winding) {
  const path = Skia.Path.MakeFromSVGString(outline)
  if (!path) throw new Error('A glyph has no valid outline')
  return Skia.PathBuilder.Make().addPath(path).setFillType(fillType).detach()
}

export const backGlyph = glyph(OUTLINES.back)
export const checkGlyph = glyph(OUTLINES.check)
export const closeGlyph = glyph(OUTLINES.close)
export const historyGlyph = glyph(OUTLINES.history, FillType.EvenOdd)
export const badgeGlyph = glyph(OUTLINES.badge)

type GlyphPosition = { x: number; y: number; size?: number }

export function drawGlyph(pen: Pen, path: SkPath, { x, y, size = GRID }: GlyphPosition, color: SkColor, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, color, opacity)
  withTransform(pen, { x, y, scale: size / GRID }, () => pen.canvas.drawPath(path, pen.paint))
}
