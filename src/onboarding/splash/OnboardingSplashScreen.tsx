import { useRouter } from 'expo-router'
import { useLocalization } from '@/core/texts/useLocalization'
import { colors } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { SplashScreenAnimation } from './SplashScreenAnimation'

/** The first screen for new learners, an animation in which the tutor introduces itself. */
export function OnboardingSplashScreen() {
  const router = useRouter()
  const { t } = useLocalization()
  const color = colors.content.primary // the background of the animation is light by then
  return (
    <>
      <StatusBar style="light" />
      <SplashScreenAnimation
        captions={[
          { text: t('new.onboarding.splash.heyThere'), color: colors.content.inverse },
          { text: t('new.onboarding.splash.iAmBrimo'), color, appearDelayMs: 600 },
          null,
          { text: t('new.onboarding.splash.languageBff'), color },
          { text: t('new.onboarding.splash.madeForYou'), color },
        ]}
        onComplete={() => router.replace('/new/onboarding/intro')}
      />
    </>
  )
}
