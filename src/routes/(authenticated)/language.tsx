/*
 * Serves `/language` with the `ComingSoon` screen, titled "Change Language".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ChangeLanguage() {
  return <ComingSoon title="Change Language" />
}
