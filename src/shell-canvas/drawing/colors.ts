import { Skia } from '@shopify/react-native-skia'
import { colors, primitive } from '@/design/tokens'

export const white = Skia.Color(colors.content.inverse)
export const halfWhite = Skia.Color('#FFFFFF80')
/** Of round buttons on a coloured ground. */
export const clearWhite = Skia.Color('rgba(255, 255, 255, 0.14)')
export const blue = Skia.Color(primitive.brand.blue)
export const pink = Skia.Color(primitive.brand.pink)
export const yellow = Skia.Color(primitive.brand.yellow)
