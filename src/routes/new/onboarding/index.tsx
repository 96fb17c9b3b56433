/*
 * Redirects `/new/onboarding` to the splash screen, so that onboarding starts there.
 */
import { Redirect } from 'expo-router'

export default function OnboardingIndex() {
  return <Redirect href="/new/onboarding/splash" />
}
