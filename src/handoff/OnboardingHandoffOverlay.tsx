import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { colors } from '@/design/tokens'
import { BrimoCore } from '@/stage/tutor/BrimoCore'
import { StaticBrimoPillsBody } from '@/stage/tutor/StaticBrimoPillsBody'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from '@/stage/tutor/teleportGeometry'
import { useBrimoCoverStage } from '@/stage/tutor/useBrimoCoverStage'
import { coreStyleAt, useBrimoPlaces } from '@/stage/tutor/useBrimoPlaces'
import { AccountCenterDisplay } from './AccountCenterDisplay'
import { useHandoffCover } from './useHandoffCover'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

/**
 * Hides the change from a conversation to the home. It covers all screens with a copy of the last one until the home
 * below looks the same, then disappears. Its hook also creates the account or the plan, because this component
 * outlives the screens.
 */
export function OnboardingHandoffOverlay() {
  const { phase, mode, cancelPose, cancelLayer, authPayload } = useOnboardingHomeHandoffStore()
  const cover = useHandoffCover()
  const prepared = phase === 'prewarm'
  const style = useAnimatedStyle(() => ({ opacity: cover.opacity.get() }))

  const covers = prepared || phase === 'teleported' || phase === 'home-staged'
  if (!covers || mode === 'returning-user-signout') return null
  const inBody = mode === 'returning-user-signin' || cancelPose === 'body'
  return (
    // This plain style takes effect immediately. An animated style would follow some frames later, and the home would
    // be visible until then.
    <View pointerEvents={prepared ? 'none' : 'auto'} style={[StyleSheet.absoluteFill, prepared && { opacity: 0 }]}>
      <Animated.View
        style={[
          styles.cover,
          style,
          { backgroundColor: inBody ? colors.background.default : colors.background.subtle },
        ]}
      >
        {inBody && cancelLayer !== 'core' ? (
          <StaticBrimoPillsBody slideProgress={cover.atHome} />
        ) : (
          <Character slideProgress={inBody ? cover.atHome : undefined} />
        )}
        {authPayload && <AccountCenterDisplay submitting />}
      </Animated.View>
    </View>
  )
}

/** The tutor in the header. With `slideProgress`, it moves from the middle of the screen to its place on the home. */
function Character({ slideProgress }: { slideProgress?: SharedValue<number> }) {
  const { body, header } = useBrimoPlaces()
  const { coverScale } = useBrimoCoverStage()
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: (slideProgress?.get() ?? 0) * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale }],
  }))
  return (
    <Animated.View style={slide}>
      <BrimoCore style={coreStyleAt(slideProgress ? body : header)} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ cover: { flex: 1 } })
