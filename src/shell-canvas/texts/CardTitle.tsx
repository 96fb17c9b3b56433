import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'

/** In points. It keeps two long words whole on the narrowest phone. */
const LEAST_SIZE = 10

/** The title of a chapter or a step: a long one grows smaller before it is cut. */
export function CardTitle({ variant, children }: { variant: TextVariant; children: string }) {
  return (
    <AppText
      variant={variant}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={LEAST_SIZE / (typeScale[variant].fontSize * TEXT_SCALE)}
      style={textStyles.primary}
    >
      {children}
    </AppText>
  )
}
