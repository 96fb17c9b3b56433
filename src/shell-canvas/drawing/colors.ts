/*
 * Converts design tokens to Skia colours once, when the module loads, so that drawing a frame does
 * not parse colour strings. `mix` computes the colours in between during animations.
 */
import { type SkColor, Skia } from '@shopify/react-native-skia'
import { colors, gradients, primitive } from '@/design/tokens'

export const white = Skia.Color(colors.content.inverse)
export const halfWhite = Skia.Color('rgba(255, 255, 255, 0.5)')
/** Background of round buttons on coloured surfaces. */
export const faintWhite = Skia.Color('rgba(255, 255, 255, 0.14)')
export const black = Skia.Color(colors.content.primary)
export const blue = Skia.Color(primitive.brand.blue)
export const pink = Skia.Color(primitive.brand.pink)
export const yellow = Skia.Color(primitive.brand.yellow)
export const cream = Skia.Color(colors.surfaces.subtle)
export const darkCream = Skia.Color(colors.surfaces.overlay)
export const blues = {
  100: Skia.Color(primitive.blues[100]),
  200: Skia.Color(primitive.blues[200]),
  300: Skia.Color(primitive.blues[300]),
}
/** Colours of the first and the last step in a chain. */
export const pathStart = Skia.Color(gradients.pathFill.start)
export const pathEnd = Skia.Color(gradients.pathFill.end)

export function mix(from: SkColor, to: SkColor, amount: number): SkColor {
  'worklet'
  // Interpolates each channel, including alpha: from 0.2 to 0.6, an amount of 0.25 gives 0.3. The
  // amount is not clamped, so callers should keep it between 0 and 1.
  return from.map((channel, index) => channel + ((to[index] ?? 0) - channel) * amount)
}
