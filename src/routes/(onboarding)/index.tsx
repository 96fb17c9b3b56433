/*
 * Serves `/` in the `(onboarding)` group with the `ComingSoon` screen, titled "Onboarding".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function OnboardingScreen() {
  return <ComingSoon title="Onboarding" />
}
