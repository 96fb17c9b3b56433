import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { Translate } from '@/core/texts/useLocalization'
import { colors } from '@/design/tokens'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import type { RecapSequence } from '@/stage/conversation/BrimoConversation'

const BUILDING_LINES = [
  'new.onboarding.building.journey',
  'new.onboarding.building.chapter',
  'new.onboarding.building.level',
  'new.onboarding.building.almostReady',
] as const

/** Shown one after another while a plan is generated. The last one stays. */
export const buildingLines = (t: Translate): RecapSequence => ({
  lines: BUILDING_LINES.map((key) => t(key)),
  firstDelayMs: 0,
  holdMs: 2400,
  fadeMs: 280,
  holdLast: true,
})

/** The stage's background: white, or the cream colour of the onboarding while a new learner arrives. */
export function StagePage({ creamProgress, children }: { creamProgress: SharedValue<number>; children: ReactNode }) {
  const style = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      creamProgress.get(),
      [0, 1],
      [colors.background.default, colors.background.subtle],
    ),
  }))
  return <Animated.View style={[styles.page, style]}>{children}</Animated.View>
}

/**
 * Returns true while the character is invisible and can pause: if `hidden` is true, or before a returning learner
 * sees the home.
 */
export function useCanvasSuspended(hidden: boolean) {
  const isBeforeReveal = useOnboardingHomeHandoffStore(
    ({ mode, phase }) => mode === 'returning-user-signin' && (phase === 'teleported' || phase === 'home-staged'),
  )
  return hidden || isBeforeReveal
}

const styles = StyleSheet.create({ page: { flex: 1 } })
