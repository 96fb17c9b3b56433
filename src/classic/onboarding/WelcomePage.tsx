/*
 * Lays out the first step of the onboarding: an animation with greetings typed below it, and the
 * buttons to start or sign in at the bottom. It keeps no state and reports both presses to
 * `OnboardingScreen`, which moves to the language step or presents the sign-in sheet.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { ShrinkPressableFeedback } from '@/design/press/ShrinkPressableFeedback'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { BlueButton } from '../controls/BlueButton'
import { renderBoldText } from '../controls/boldText'
import { StyledText } from '../controls/StyledText'
import { TypeAnimation } from './TypeAnimation'

/**
 * `TypeAnimation` cuts these texts by UTF-16 unit, so a greeting with an emoji would show half a
 * character for one frame. At 40 ms per character, "Ciao!" takes 5 × 40 ms to type, 1040 ms at
 * full length and 5 × 40 ms to delete: 1440 ms.
 */
const GREETINGS = ['안녕하세요!', 'Bonjour!', '¡Hola!', 'こんにちは!', '你好!', 'Ciao!', 'Guten Tag!', 'Hello!']

export function WelcomePage({ onStart, onSignIn }: { onStart: () => void; onSignIn: () => void }) {
  const { t } = useLocalization()
  return (
    <View style={styles.page}>
      <View style={styles.greeting}>
        <AnimationView file={animations.onboardingGreeting} style={styles.animation} />
        <TypeAnimation sequence={GREETINGS} speed={40} delay={1500} />
      </View>
      <View style={styles.start}>
        <StyledText type="brimo" style={styles.centered}>
          {t('common.appName')}
        </StyledText>
        <StyledText style={[styles.centered, styles.tagline]}>{t('onboarding.welcome.tagline')}</StyledText>
        <BlueButton onPress={onStart}>{t('onboarding.welcome.getStarted')}</BlueButton>
        <ShrinkPressableFeedback onPress={onSignIn} style={styles.signIn}>
          {renderBoldText(t('onboarding.welcome.signIn'), { centered: true, type: 'small' })}
        </ShrinkPressableFeedback>
      </View>
    </View>
  )
}

/**
 * `greeting` takes the height that `start` leaves over, which keeps the buttons at the bottom. The
 * typed text has a height of 0, so the centring counts just the animation and the gap.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 20 },
  greeting: { flex: 1, justifyContent: 'center', gap: 24 },
  animation: { width: '100%', aspectRatio: 25 / 9 },
  start: { gap: 12 },
  centered: { textAlign: 'center' },
  tagline: { marginBottom: 16 },
  signIn: { padding: 12 },
})
