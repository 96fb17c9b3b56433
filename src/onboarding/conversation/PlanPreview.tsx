import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { GOALS_DEFAULT_HORIZONTAL_PADDING, GoalsCarousel } from '@/conversations/goals/GoalsCarousel'
import { buildGoals } from '@/conversations/goals/goals'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { clamp01, lerp } from '@/design/progress'
import { grid, spacing, tabletStyles } from '@/design/tokens'
import { POP_FADE_MS, usePopIn } from '@/design/usePopIn'

const REVEAL_SPRING = { mass: 0.9, damping: 20, stiffness: 140 }
const CAROUSEL_SLIDE_FROM = 120
const CAROUSEL_SCALE_FROM = 0.92

type Props = {
  /** The preview gives way to the next step. */
  leaving: boolean
  onStart: () => void
  /** The cards have come to rest. */
  onSettled: () => void
}

/** What the tutor heard, as goals to leaf through, and the way on. */
export function PlanPreview({ leaving, onStart, onSettled }: Props) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  const insights = useUserOnboardingData(({ voiceOnboardingResult }) => voiceOnboardingResult?.insights)
  // Kept while the account is written, which clears them.
  const [goals] = useState(() => buildGoals(insights, t))
  const carouselStyle = useReveal(leaving, onSettled)
  const buttonStyle = usePopIn(!leaving)
  return (
    <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <Animated.View pointerEvents="box-none" style={[styles.body, carouselStyle]}>
        <GoalsCarousel goals={goals} />
      </Animated.View>
      <View pointerEvents="box-none" style={[styles.footer, { paddingBottom: bottom + spacing[24] }]}>
        <Animated.View style={[tabletStyles.contentColumn, buttonStyle]}>
          <Button size="large" disabled={leaving} onPress={onStart}>
            {t('new.onboarding.startLearning')}
          </Button>
        </Animated.View>
      </View>
    </View>
  )
}

/** The cards slide up and grow into place, and sink away again. */
function useReveal(leaving: boolean, onSettled: () => void) {
  const reveal = useSharedValue(0)
  const settled = useEffectEvent(onSettled)
  useEffect(() => {
    const report = () => settled()
    reveal.set(
      leaving
        ? withTiming(0, { duration: POP_FADE_MS })
        : withSpring(1, REVEAL_SPRING, (finished) => {
            if (finished) scheduleOnRN(report)
          }),
    )
  }, [leaving, reveal])
  return useAnimatedStyle(() => {
    const shown = clamp01(reveal.get())
    return {
      opacity: shown,
      transform: [{ translateY: (1 - shown) * CAROUSEL_SLIDE_FROM }, { scale: lerp(CAROUSEL_SCALE_FROM, 1, shown) }],
    }
  })
}

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: GOALS_DEFAULT_HORIZONTAL_PADDING },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: grid.margin },
})
