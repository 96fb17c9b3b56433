/*
 * Shows the Google sign-in as a layer over the onboarding conversation and hands the chosen
 * credential to `onChosen`. The parent controls visibility and touch separately, so the layer can
 * fade out while it is still mounted.
 */
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { useToastStore } from '@/core/stores/useToastStore'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { AccountCenterDisplay } from '@/handoff/AccountCenterDisplay'
import { useGoogleSignIn } from '@/handoff/useGoogleSignIn'
import { unreachableIf } from '@/platform/focus/unreachableIf'

/**
 * Exported because the flow waits this long before it goes back to the plan. A shorter wait there
 * would remove the layer in the middle of its fade.
 */
export const ACCOUNT_FADE_MS = 360
const FADE = { duration: ACCOUNT_FADE_MS }
const RISE_FROM = 24

type Props = {
  isShown: boolean
  isTouchable: boolean
  /** Signs up with the Google account that the learner has chosen. */
  onChosen: (credential: GoogleCredential) => void
}

/** The account step slides in over the conversation. The header of the conversation can still be used. */
export function AccountStep({ isShown, isTouchable, onChosen }: Props) {
  const revealProgress = useSwitchProgress(isShown, FADE, { animateOnMount: true })
  // Halfway, at 0.5, the layer is half opaque and 12 px below its place.
  const style = useAnimatedStyle(() => ({
    opacity: revealProgress.get(),
    transform: [{ translateY: (1 - revealProgress.get()) * RISE_FROM }],
  }))
  // With "box-none" the full-screen layer takes no touches itself, so they reach the header
  // beneath it.
  return (
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(!isTouchable)}
      style={[StyleSheet.absoluteFill, styles.layer, style]}
    >
      <OnboardingAccountCenter onChosen={onChosen} />
    </Animated.View>
  )
}

function OnboardingAccountCenter({ onChosen }: Pick<Props, 'onChosen'>) {
  const { isSubmitting, chooseAccount } = useGoogleSignIn({
    onChosen,
    onError: () => useToastStore.getState().showError('error.auth.signIn.message'),
  })
  return <AccountCenterDisplay submitting={isSubmitting} onSignIn={chooseAccount} />
}

const styles = StyleSheet.create({ layer: { zIndex: 6 } })
