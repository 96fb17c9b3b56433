export { OnboardingSplashScreen as default } from '@/onboarding/splash/OnboardingSplashScreen'
