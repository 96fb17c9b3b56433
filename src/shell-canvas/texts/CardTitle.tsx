import { AppText } from '@/design/text/AppText'
import { textStyles } from '@/design/tokens'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'

/** Smallest font size, in points. */
const MIN_FONT_SIZE = 10

/** Title of a chapter or a step. Long titles get a smaller font, and wrap once two lines fit into the height of one. */
export function CardTitle({ variant, children }: { variant: TextVariant; children: string }) {
  const { fontSize, lineHeight } = typeScale[variant]
  return (
    <AppText
      variant={variant}
      numberOfLines={2}
      adjustsFontSizeToFit
      minimumFontScale={MIN_FONT_SIZE / (fontSize * TEXT_SCALE)}
      style={[textStyles.primary, { maxHeight: lineHeight * TEXT_SCALE }]}
    >
      {children}
    </AppText>
  )
}
