/*
 * Draws a round start button above a text button for signing in, and passes presses on to optional
 * callbacks. Whether `onStart` is given also decides if the controls react to touch at all, so the
 * same layout serves as a live control and as a mere picture.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'

type Props = { onStart?: () => void; onSignIn?: () => void }

/** The buttons of the intro. The language screen renders them too, without callbacks, to animate their exit. */
export function IntroControls({ onStart, onSignIn }: Props) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  // With `box-none`, the buttons take touches but the space around them doesn't. `onStart` alone
  // decides this: with only `onSignIn`, both buttons would ignore touches.
  return (
    <View
      pointerEvents={onStart ? 'box-none' : 'none'}
      style={[styles.controls, { paddingBottom: bottom + spacing[40] }]}
    >
      <PressableFeedback
        aria-label={t('new.onboarding.getStarted')}
        testID="onboarding-intro-start"
        onPress={() => onStart?.()}
        style={styles.start}
      >
        <Icon name="chevronRight" size={32} color={colors.content.inverse} />
      </PressableFeedback>
      <PressableFeedback onPress={() => onSignIn?.()} style={styles.signIn}>
        <AppText variant="bodyLabelL" style={[textStyles.primary, textStyles.centered]}>
          {t('new.onboarding.haveAccount')}
        </AppText>
      </PressableFeedback>
    </View>
  )
}

/**
 * The radius of 43 is half of 86, which makes the start button a circle. Change the three numbers
 * together.
 */
const styles = StyleSheet.create({
  controls: { alignItems: 'center', gap: spacing[24] },
  start: {
    width: 86,
    height: 86,
    borderRadius: 43,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaces.accent,
  },
  signIn: { paddingHorizontal: spacing[16], paddingVertical: spacing[8] },
})
