/*
 * Renders the last steps of the onboarding: the request for notifications, the name and the
 * sign-up. `OnboardingScreen` places them itself instead of through `STEPS`, and hands the first
 * two callbacks that move the learner on. The typed name lives in the shared onboarding store,
 * where the screen reads it to enable its button and `SocialAuthButtons` may fill it in.
 */
import { type ComponentRef, useEffect, useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { signUpWithGoogle } from '@/core/account/signUpWithGoogle'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { BlueButton } from '../controls/BlueButton'
import { renderBoldText } from '../controls/boldText'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { StyledTextInput } from '../controls/StyledTextInput'
import { StepLayout } from '../questionnaire/StepLayout'
import { BobbingEmoji } from './BobbingEmoji'
import { SocialAuthButtons } from './SocialAuthButtons'

/** Looks like the system's request for notifications, with a finger that points to "Allow". */
export function NotificationPage({ onAllow, onRefuse }: { onAllow: () => void; onRefuse: () => void }) {
  // Nothing here asks for a permission. The imitated "Allow" and the blue button both call
  // `onAllow`, after which `OnboardingScreen` makes the real requests; `onRefuse` goes straight to
  // the name without them. This page brings its own footer because the screen draws its "Continue"
  // button for other steps.
  const { t } = useLocalization()
  return (
    <>
      <StepLayout type="center" title={t('onboarding.notifications.title')}>
        <View style={styles.prompt}>
          <Ionicons name="notifications" size={30} color={classicColors.grey} />
          {renderBoldText(t('onboarding.notifications.androidPrompt'), { centered: true, type: 'big' })}
          <View style={styles.allow}>
            <PressableFeedback onPress={onAllow} style={styles.allowButton}>
              <StyledText type="bold">{t('onboarding.notifications.allow')}</StyledText>
            </PressableFeedback>
            <View style={styles.pointer}>
              {/* Rotating the container also rotates the movement, so the finger moves towards the button. */}
              <View style={styles.pointing}>
                <BobbingEmoji emoji="☝️" />
              </View>
            </View>
          </View>
          <PressableFeedback onPress={onRefuse} style={styles.refuse}>
            <StyledText color="dark-grey">{t('onboarding.notifications.dontAllow')}</StyledText>
          </PressableFeedback>
        </View>
      </StepLayout>
      <View style={styles.footer}>
        <BlueButton onPress={onAllow}>{t('onboarding.notifications.remindMe')}</BlueButton>
      </View>
    </>
  )
}

/**
 * `onSubmit` is the same step forward as the "Continue" button that `OnboardingScreen` draws below
 * this page. It does nothing while the trimmed name is empty, so the keyboard's "done" key needs
 * no check here.
 */
export function NamePage({ onSubmit }: { onSubmit: () => void }) {
  const { t } = useLocalization()
  // An empty field is stored as null, not as '': typing "A" and deleting it stores "A", then null.
  // `SocialAuthButtons` relies on this, because its `??` would keep an empty string and never
  // suggest a name. The input turns null back into '' to stay controlled.
  const { displayName, setDisplayName } = useUserOnboardingData()
  const input = useRef<ComponentRef<typeof TextInput>>(null)
  // Runs once, after React has attached the ref, so the learner can type without tapping the field
  // first.
  useEffect(() => input.current?.focus(), [])
  return (
    <View style={styles.name}>
      <StyledText role="heading" type="title" style={styles.centered}>
        {t('onboarding.name.title')}
      </StyledText>
      <StyledTextInput
        ref={input}
        value={displayName ?? ''}
        onChangeText={(text) => setDisplayName(text || null)}
        onSubmitEditing={onSubmit}
        placeholder={t('onboarding.name.placeholder')}
        placeholderTextColor={classicColors['light-grey-2']}
        aria-label={t('onboarding.name.placeholder')}
        returnKeyType="done"
        autoCorrect={false}
        autoCapitalize="words"
        autoComplete="name"
        style={styles.input}
      />
    </View>
  )
}

/** The learner signs up with a Google account. If it is already known, the answers are saved there. */
export function AccountPage() {
  // This is the last step, so there is no callback to move on. `SocialAuthButtons` passes the
  // credential to `signUpWithGoogle` and shows the loading overlay meanwhile.
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.auth.createAccount')}>
      <SocialAuthButtons onChosen={signUpWithGoogle} />
    </StepLayout>
  )
}

/**
 * `pointer` lies over the right end of the "Allow" button. `pointerEvents: 'none'` lets presses
 * through to the button, and `right: -20` stays within the 24 points of padding of `prompt`. The
 * turn by -90 degrees makes the upward finger, and its upward movement, point left.
 */
const styles = StyleSheet.create({
  prompt: {
    alignItems: 'center',
    gap: 16,
    padding: 24,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 32,
  },
  allow: { alignSelf: 'stretch' },
  allowButton: { alignItems: 'center', padding: 16, borderRadius: 20, backgroundColor: classicColors['light-grey'] },
  pointer: { position: 'absolute', right: -20, top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'none' },
  pointing: { transform: [{ rotate: '-90deg' }] },
  refuse: { padding: 8 },
  footer: { padding: 20 },
  name: { flex: 1, justifyContent: 'center', gap: 24, padding: 20 },
  centered: { textAlign: 'center' },
  input: { fontSize: scaledFontSize(28), textAlign: 'center', paddingVertical: 12 },
})
