import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { unreachableIf } from '@/platform/unreachableIf'
import { OnboardingAccountCenter } from '../account/OnboardingAccountCenter'

export const ACCOUNT_FADE_MS = 360
const FADE = { duration: ACCOUNT_FADE_MS }
const RISE_FROM = 24

type Props = {
  isShown: boolean
  isTouchable: boolean
  onChosen: (credential: GoogleCredential) => void
}

/** The account step slides in over the conversation. The header of the conversation can still be used. */
export function AccountStep({ isShown, isTouchable, onChosen }: Props) {
  const revealProgress = useSwitchProgress(isShown, FADE, { animateOnMount: true })
  const style = useAnimatedStyle(() => ({
    opacity: revealProgress.get(),
    transform: [{ translateY: (1 - revealProgress.get()) * RISE_FROM }],
  }))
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

const styles = StyleSheet.create({ layer: { zIndex: 6 } })
