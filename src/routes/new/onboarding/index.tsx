import { ComingSoon } from '@/design/ComingSoon'

export default function OnboardingIndex() {
  return <ComingSoon title="Onboarding Index" />
}
