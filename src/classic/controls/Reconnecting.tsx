import { useReconnectingText } from '@/design/useReconnectingText'
import { StyledText } from './StyledText'

export function Reconnecting() {
  return <StyledText>{useReconnectingText()}</StyledText>
}
