import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { colors } from '@/design/tokens'
import { PRELOADING_OPACITY } from '@/platform/animationPlayer'
import { unreachableIf } from '@/platform/unreachableIf'
import { BrimoCore } from '@/stage/tutor/BrimoCore'
import { StaticBrimoPillsBody } from '@/stage/tutor/StaticBrimoPillsBody'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from '@/stage/tutor/teleportGeometry'
import { useBrimoCoverStage } from '@/stage/tutor/useBrimoCoverStage'
import { coreStyleForPills, usePillPositions } from '@/stage/tutor/usePillPositions'
import { AccountCenterDisplay } from './AccountCenterDisplay'
import { useHandoffOverlay } from './useHandoffOverlay'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

/**
 * Hides the change from a conversation to the home. It covers all screens with a copy of the last one until the home
 * behind it looks the same, then disappears. Its hook also creates the account or the plan, because this component
 * outlives the screens.
 */
export function OnboardingHandoffOverlay() {
  const { phase, mode, cancelPose, cancelLayer, credential } = useOnboardingHomeHandoffStore()
  const overlay = useHandoffOverlay()
  const isPrewarmed = phase === 'prewarm'
  const style = useAnimatedStyle(() => ({ opacity: overlay.opacity.get() }))

  const isCovering = isPrewarmed || phase === 'teleported' || phase === 'home-staged'
  if (!isCovering || mode === 'returning-user-signout') return null
  const isTutorInBody = mode === 'returning-user-signin' || cancelPose === 'body'
  return (
    // This plain style takes effect immediately. An animated style would follow some frames later, and the home would
    // be visible until then.
    <View
      {...unreachableIf(isPrewarmed)}
      style={[StyleSheet.absoluteFill, isPrewarmed && { opacity: PRELOADING_OPACITY }]}
    >
      <Animated.View
        style={[
          styles.cover,
          style,
          { backgroundColor: isTutorInBody ? colors.background.default : colors.background.subtle },
        ]}
      >
        {isTutorInBody && cancelLayer !== 'core' ? (
          <StaticBrimoPillsBody slideProgress={overlay.homeProgress} />
        ) : (
          <Character slideProgress={isTutorInBody ? overlay.homeProgress : undefined} />
        )}
        {credential && <AccountCenterDisplay submitting />}
      </Animated.View>
    </View>
  )
}

/** The tutor in the header. With `slideProgress`, it moves from the middle of the screen to its place on the home. */
function Character({ slideProgress }: { slideProgress?: SharedValue<number> }) {
  const { body, header } = usePillPositions()
  const { coverScale } = useBrimoCoverStage()
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: (slideProgress?.get() ?? 0) * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale }],
  }))
  return (
    <Animated.View style={slide}>
      <BrimoCore style={coreStyleForPills(slideProgress ? body : header)} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ cover: { flex: 1 } })
