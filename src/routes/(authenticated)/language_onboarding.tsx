/*
 * Serves `/language_onboarding` with the `ComingSoon` screen, titled "Language Onboarding".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function LanguageOnboarding() {
  return <ComingSoon title="Language Onboarding" />
}
