import { ComingSoon } from '@/design/ComingSoon'

export default function OnboardingIntroScreen() {
  return <ComingSoon title="Onboarding Intro" />
}
