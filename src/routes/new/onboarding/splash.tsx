import { ComingSoon } from '@/design/ComingSoon'

export default function OnboardingSplashScreen() {
  return <ComingSoon title="Onboarding Splash" />
}
