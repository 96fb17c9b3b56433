import { StyleSheet } from 'react-native'
import { reportConnectionProblem } from '@/core/account/account'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { supabase } from '@/core/backend'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { useOneAtATime } from '@/design/useOneAtATime'
import { GoogleIcon } from '@/handoff/GoogleIcon'
import { chooseGoogleAccount, type GoogleAccount } from '@/platform/googleSignIn'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'

/** Signs in with a Google account, and then calls `onSignedIn`, which must load or create the learner's account. */
export function SocialAuthButtons({ onSignedIn }: { onSignedIn: () => Promise<void> }) {
  const { t } = useLocalization()

  const loginWithGoogle = useOneAtATime(async () => {
    const { setLoading } = useModalLoadingStore.getState()
    try {
      const account = await chooseGoogleAccount(settings.google)
      if (!account) return
      setLoading(true)
      useAuth.setState({ isSigningIn: true, failedChecks: 0 })
      await signIn(account)
      await onSignedIn()
    } catch (error) {
      // If only the account could not be loaded, `AuthController` tries again.
      if (useAuth.getState().session) reportConnectionProblem()
      else useClassicToastStore.getState().showError('error.auth.signIn.title', 'error.common.generic.message')
      captureError('[loginWithGoogle] Failed to sign in with Google', error)
    } finally {
      useAuth.setState({ isSigningIn: false })
      setLoading(false)
    }
  })

  return (
    <PressableFeedback onPress={() => void loginWithGoogle()} style={styles.google}>
      <GoogleIcon size={40} />
      <StyledText type="big" style={styles.label}>
        {t('onboarding.auth.signInWithGoogle')}
      </StyledText>
    </PressableFeedback>
  )
}

async function signIn({ idToken, givenName }: GoogleAccount) {
  if (!idToken) throw new Error('no ID token present!')
  const { error } = await supabase.auth.signInWithIdToken({ provider: 'google', token: idToken })
  if (error) throw error
  const name = givenName?.trim()
  if (name) useUserOnboardingData.getState().setDisplayName((currentName) => currentName ?? name)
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
