import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'

/** In points. */
const LEAST_SIZE = 10

/** The title of a chapter or a step: a long one grows smaller, and takes a second line when that is low enough. */
export function CardTitle({ variant, children }: { variant: TextVariant; children: string }) {
  const { fontSize, lineHeight } = typeScale[variant]
  return (
    <AppText
      variant={variant}
      numberOfLines={2}
      adjustsFontSizeToFit
      minimumFontScale={LEAST_SIZE / (fontSize * TEXT_SCALE)}
      style={[textStyles.primary, { maxHeight: lineHeight * TEXT_SCALE }]}
    >
      {children}
    </AppText>
  )
}
