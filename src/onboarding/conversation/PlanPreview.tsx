/*
 * Previews the learner's goals as a carousel with a start button below it. The goals are built
 * once from the stored insights. One shared value drives the cards' opacity, position and scale:
 * it springs to 1 on mount and is timed back to 0 when the parent sets `isFadingOut`. A spring
 * that runs to its end reports through `onSettled`; fading out reports nothing, so the parent must
 * track the end of the exit itself.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { GOALS_DEFAULT_HORIZONTAL_PADDING, GoalsCarousel } from '@/conversations/goals/GoalsCarousel'
import { buildGoals } from '@/conversations/goals/goals'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { clamp01, lerp } from '@/design/motion/progress'
import { POP_FADE_MS, usePopIn } from '@/design/motion/usePopIn'
import { Button } from '@/design/press/Button'
import { grid, spacing, tabletStyles } from '@/design/tokens'

const REVEAL_SPRING = { mass: 0.9, damping: 20, stiffness: 140 }
const CAROUSEL_SLIDE_FROM = 120
const CAROUSEL_SCALE_FROM = 0.92

type Props = {
  /** True while the preview fades out. */
  isFadingOut: boolean
  /**
   * Called by the button, which is disabled while `isFadingOut` is true. Setting that flag on the
   * first press blocks further ones.
   */
  onStart: () => void
  /** Called when the cards have stopped moving. */
  onSettled: () => void
}

/** A carousel with the goals that the learner has mentioned, and a button to continue. */
export function PlanPreview({ isFadingOut, onStart, onSettled }: Props) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  const insights = useUserOnboardingData(({ voiceOnboardingResult }) => voiceOnboardingResult?.insights)
  // Keep the first value, because creating the account clears the insights.
  const [goals] = useState(() => buildGoals(insights, t))
  const carouselStyle = useReveal(isFadingOut, onSettled)
  const buttonStyle = usePopIn(!isFadingOut)
  // The wrappers cover the whole screen, and `box-none` lets touches on their empty areas reach
  // what lies behind them.
  return (
    <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <Animated.View pointerEvents="box-none" style={[styles.body, carouselStyle]}>
        <GoalsCarousel goals={goals} />
      </Animated.View>
      <View pointerEvents="box-none" style={[styles.footer, { paddingBottom: bottom + spacing[24] }]}>
        <Animated.View style={[tabletStyles.contentColumn, buttonStyle]}>
          <Button size="large" disabled={isFadingOut} onPress={onStart}>
            {t('new.onboarding.startLearning')}
          </Button>
        </Animated.View>
      </View>
    </View>
  )
}

/** The animation of the cards. They slide up and grow when they appear, and do the opposite when they leave. */
function useReveal(isFadingOut: boolean, onSettled: () => void) {
  const revealProgress = useSharedValue(0)
  // Calls the latest `onSettled` without making it a dependency, so a new callback from the parent
  // doesn't restart the animation.
  const settled = useEffectEvent(onSettled)
  useEffect(() => {
    // The spring's callback runs on the UI thread, so this function is created here and scheduled
    // back on the JS thread.
    const report = () => settled()
    revealProgress.set(
      isFadingOut
        ? withTiming(0, { duration: POP_FADE_MS })
        : withSpring(1, REVEAL_SPRING, (finished) => {
            // Fading out before the spring ends cancels it, and the callback then gets `finished`
            // as false, so `onSettled` isn't called.
            if (finished) scheduleOnRN(report)
          }),
    )
  }, [isFadingOut, revealProgress])
  return useAnimatedStyle(() => {
    // The spring can overshoot 1, and clamping stops the cards from moving or growing past their
    // final place. At 0.5 they are 60 below it, at scale 0.96.
    const visibleProgress = clamp01(revealProgress.get())
    return {
      opacity: visibleProgress,
      transform: [
        { translateY: (1 - visibleProgress) * CAROUSEL_SLIDE_FROM },
        { scale: lerp(CAROUSEL_SCALE_FROM, 1, visibleProgress) },
      ],
    }
  })
}

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: GOALS_DEFAULT_HORIZONTAL_PADDING },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: grid.margin },
})
