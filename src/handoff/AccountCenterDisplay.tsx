/*
 * Places the heading and the sign-in button in the middle of the full screen, inside the safe
 * area. Both props go unchanged to `AccountAuthButtons`, so a caller that passes only `submitting`
 * gets a disabled button with the progress label.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { AccountAuthButtons, type AccountAuthButtonsProps } from './AccountAuthButtons'

/**
 * The layout of the account step. `OnboardingHandoffOverlay` renders it too, as a picture that doesn't react to
 * touches.
 */
export function AccountCenterDisplay({ submitting, onSignIn }: AccountAuthButtonsProps) {
  const { t } = useLocalization()
  const { top, bottom } = useSafeAreaInsets()
  // `box-none` on both wrappers lets touches on the empty area through to what lies behind, while
  // the button can still receive them.
  return (
    <View
      pointerEvents="box-none"
      style={[StyleSheet.absoluteFill, { paddingTop: top + spacing[64], paddingBottom: bottom }]}
    >
      <View pointerEvents="box-none" style={[tabletStyles.contentColumn, styles.center]}>
        <AppText role="heading" variant="headingXl" style={[textStyles.centered, textStyles.primary]}>
          {t('new.onboarding.createAccount')}
        </AppText>
        <AccountAuthButtons submitting={submitting} onSignIn={onSignIn} />
      </View>
    </View>
  )
}

/**
 * The bottom padding of 60 shortens the space used for centring, which moves the content up by 30.
 */
const styles = StyleSheet.create({
  center: { flex: 1, justifyContent: 'center', gap: spacing[32], paddingHorizontal: grid.margin, paddingBottom: 60 },
})
