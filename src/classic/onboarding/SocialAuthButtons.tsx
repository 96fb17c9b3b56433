/*
 * Draws the Google button shared by signing in and signing up, and runs what follows a choice of
 * account. A press starts `chooseAccount`; the chosen credential then goes to the caller's
 * `onChosen` while a loading overlay is up. The caller decides what the credential is for:
 * `SignInSheet` looks for an existing account, `AccountPage` signs up.
 */
import { StyleSheet } from 'react-native'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { withLoadingOverlay } from '@/core/stores/useModalLoadingStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { GoogleIcon } from '@/handoff/GoogleIcon'
import { useGoogleSignIn } from '@/handoff/useGoogleSignIn'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'

/** The learner chooses a Google account, and `onChosen` signs in or up with its credential. */
export function SocialAuthButtons({ onChosen }: { onChosen: (credential: GoogleCredential) => Promise<unknown> }) {
  const { t } = useLocalization()
  const { chooseAccount } = useGoogleSignIn({
    // The name is stored before `onChosen` runs, so it is already there if the caller moves to
    // another step. `??` replaces just null or undefined, and `NamePage` stores a cleared field as
    // null, so a learner who emptied the field gets the suggestion too.
    async onChosen(credential) {
      // Suggests this name on the page that asks for it, unless the learner has already typed one.
      useUserOnboardingData.setState(({ displayName, givenName }) => ({ displayName: displayName ?? givenName }))
      // The sign-in is passed as a function, not as a running promise, so `withLoadingOverlay`
      // decides when it starts.
      await withLoadingOverlay(() => onChosen(credential))
    },
    onError: () => useClassicToastStore.getState().showError('error.auth.signIn.title', 'error.common.generic.message'),
  })
  return (
    <PressableFeedback onPress={chooseAccount} style={styles.google}>
      <GoogleIcon size={40} />
      <StyledText type="big" style={styles.label}>
        {t('onboarding.auth.signInWithGoogle')}
      </StyledText>
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({
  google: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 9999,
  },
  label: { flexShrink: 1 },
})
