/*
 * Renders the sign-in button and chooses its label and its disabled state from two props. It holds
 * no state of its own: the parent runs the sign-in and passes `submitting` back down.
 */
import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, elevation, radius, spacing, textStyles } from '@/design/tokens'
import { GoogleIcon } from './GoogleIcon'

export type AccountAuthButtonsProps = {
  /** True while a sign-in is running. */
  submitting: boolean
  /** Without this, the button is only a picture. */
  onSignIn?: () => void
}

/** The button to sign in with Google. */
export function AccountAuthButtons({ submitting, onSignIn }: AccountAuthButtonsProps) {
  const { t } = useLocalization()
  // Disabled in two cases: during a sign-in, which blocks a second press, and without a handler.
  // The label depends on `submitting` alone. Long translations may take two lines and then shrink
  // to fit the fixed height.
  return (
    <PressableFeedback disabled={submitting || !onSignIn} onPress={() => onSignIn?.()} style={styles.button}>
      <GoogleIcon size={44} />
      <AppText variant="headingM" numberOfLines={2} adjustsFontSizeToFit style={[textStyles.primary, styles.label]}>
        {t(submitting ? 'onboarding.auth.signingInWithGoogle' : 'onboarding.auth.signInWithGoogle')}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * `elevation.default` is spread first, so the properties below win if both set the same one.
 * `flexShrink` on the label makes a long text give way instead of pushing the icon aside.
 */
const styles = StyleSheet.create({
  button: {
    ...elevation.default,
    width: '100%',
    height: 88,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[32],
    paddingHorizontal: spacing[24],
    borderRadius: radius.full,
    backgroundColor: colors.surfaces.default,
  },
  label: { flexShrink: 1 },
})
