export { OnboardingSplashScreen as default } from '@/onboarding/OnboardingSplashScreen'
