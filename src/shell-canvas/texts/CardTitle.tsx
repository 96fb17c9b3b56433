import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import { TEXT_SCALE } from '@/design/type'

/** Two long words fit on the narrowest phone. */
const LEAST_SCALE = 0.45 / TEXT_SCALE

/** On the chapter's card: a long title grows smaller before it is cut. */
export function ChapterHeading({ title }: { title: string }) {
  return (
    <AppText
      variant="headingL"
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={LEAST_SCALE}
      style={textStyles.primary}
    >
      {title}
    </AppText>
  )
}
