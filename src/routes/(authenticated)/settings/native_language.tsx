/*
 * Serves `/settings/native_language` with the `ComingSoon` screen, titled "Change Native
 * Language".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function ChangeNativeLanguage() {
  return <ComingSoon title="Change Native Language" />
}
