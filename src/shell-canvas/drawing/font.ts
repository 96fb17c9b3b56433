import lexend from '@expo-google-fonts/lexend/400Regular/Lexend_400Regular.ttf'
import { Skia } from '@shopify/react-native-skia'
import { Asset } from 'expo-asset'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'
import { loadOnce } from '@/platform/loadOnce'

const FAMILY = 'Lexend'

const provider = Skia.TypefaceFontProvider.Make()

/** Loads the app's font for the canvas, which cannot use the fonts of the page. Call it before drawing anything. */
export const loadFont = loadOnce(async () => {
  const [asset] = await Asset.loadAsync(lexend)
  const data = await Skia.Data.fromURI(asset?.localUri ?? asset?.uri ?? '')
  const face = Skia.Typeface.MakeFreeTypeFaceFromData(data)
  if (!face) throw new Error("The canvas can't read its font")
  provider.registerFont(face, FAMILY)
})

/** Returns the width of a text that is shown as a view, with kerning and letter spacing. */
export function textWidth(text: string, variant: TextVariant) {
  const { fontSize, letterSpacing = 0 } = typeScale[variant] as { fontSize: number; letterSpacing?: number }
  const style = { color: Skia.Color('black'), fontFamilies: [FAMILY], fontSize, letterSpacing }
  const builder = Skia.ParagraphBuilder.Make({}, provider).pushStyle(style).addText(text)
  const paragraph = builder.build()
  paragraph.layout(Number.MAX_SAFE_INTEGER)
  const width = paragraph.getMaxIntrinsicWidth() * TEXT_SCALE
  paragraph.dispose()
  builder.dispose()
  return width
}
