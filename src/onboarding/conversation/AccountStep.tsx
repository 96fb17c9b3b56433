import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { OnboardingAccountCenter } from '../account/OnboardingAccountCenter'
import type { OnboardingAuthPayload } from '../useOnboardingHomeHandoffStore'

export const ACCOUNT_FADE_MS = 360
const RISE_FROM = 24

type Props = {
  shown: boolean
  touchable: boolean
  onAuthToken: (credential: OnboardingAuthPayload) => void
}

/** Rises over the stage, whose header stays in reach. */
export function AccountStep({ shown, touchable, onAuthToken }: Props) {
  const reveal = useSharedValue(0)
  useEffect(() => {
    reveal.set(withTiming(shown ? 1 : 0, { duration: ACCOUNT_FADE_MS }))
  }, [shown, reveal])
  const style = useAnimatedStyle(() => ({
    opacity: reveal.get(),
    transform: [{ translateY: (1 - reveal.get()) * RISE_FROM }],
  }))
  return (
    <Animated.View
      pointerEvents={touchable ? 'box-none' : 'none'}
      style={[StyleSheet.absoluteFill, styles.layer, style]}
    >
      <OnboardingAccountCenter onAuthToken={onAuthToken} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ layer: { zIndex: 6 } })
