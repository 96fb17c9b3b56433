/*
 * Covers the home with the onboarding talk while the store's `active` flag is set, and renders
 * nothing otherwise. A veil in the background colour lies on top of the talk and fades out, so the
 * talk appears gradually.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { lazyScreen } from '@/core/lazyScreen'
import { colors } from '@/design/tokens'
import { NEW_LANGUAGE_CROSSFADE_MS, useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'

const NewLanguageTalk = lazyScreen(async () => {
  const { OnboardingConversationFlow } = await import('@/onboarding/conversation/OnboardingConversationFlow')
  return () => <OnboardingConversationFlow variant="new_language" initialPhase="conversation" />
})

/** The onboarding for another language, rendered over the home. It closes itself when it ends. */
export function NewLanguageLayer() {
  const active = useNewLanguageOnboardingStore((store) => store.active)
  if (!active) return null
  return (
    <View style={styles.layer}>
      <NewLanguageTalk />
      <Animated.View style={[styles.veil, FADE_OUT]} />
    </View>
  )
}

/**
 * The fill mode keeps the final opacity of 0. Without it the veil would return to full opacity
 * after the animation and hide the talk for good.
 */
const FADE_OUT = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDuration: NEW_LANGUAGE_CROSSFADE_MS,
  animationFillMode: 'both',
} as const

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, backgroundColor: colors.background.default },
  veil: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    backgroundColor: colors.background.default,
  },
})
