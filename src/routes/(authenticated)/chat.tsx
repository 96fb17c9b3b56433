/*
 * Serves `/chat` with the `ComingSoon` screen, titled "Chat".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function Chat() {
  return <ComingSoon title="Chat" />
}
