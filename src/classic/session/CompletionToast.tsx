/*
 * Announces a success in a pill tinted light green, with a check mark before the message.
 */
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { NoticePill } from '../conversation/NoticePill'

/**
 * Accepts a plain string, because the same text goes to `NoticePill` as its `text` and is drawn
 * inside it.
 */
export function CompletionToast({ children }: { children: string }) {
  return (
    <NoticePill text={children} color={applyAlphaToColor(classicColors.green, 0.12)}>
      <Ionicons name="checkmark-circle" size={scaledFontSize(17)} color={classicColors.green} />
      <StyledText type="smallBold" color="green">
        {children}
      </StyledText>
    </NoticePill>
  )
}
