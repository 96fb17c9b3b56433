/*
 * Shows the text from `useReconnectingText` in the classic text style.
 */
import { useReconnectingText } from '@/design/loading/useReconnectingText'
import { StyledText } from './StyledText'

export function Reconnecting() {
  return <StyledText>{useReconnectingText()}</StyledText>
}
