import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { colors } from '@/design/tokens'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { unreachableIf } from '@/platform/focus/unreachableIf'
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
  const { phase, mode, cancelPose, credential } = useOnboardingHomeHandoffStore()
  const { opacity, homeProgress } = useHandoffOverlay()
  const opacityStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))

  const isPreloading = phase === 'prewarm'
  const isCovering = phase === 'teleported' || phase === 'home-staged'
  const isSigningOut = mode === 'returning-user-signout' // the home animates a sign-out itself
  const isNeeded = (isPreloading || isCovering) && !isSigningOut
  if (!isNeeded) return null

  const isTutorInHeader = cancelPose !== 'body'
  const backgroundColor = isTutorInHeader ? colors.background.subtle : colors.background.default
  return (
    // This plain style takes effect immediately. An animated style would follow some frames later, and the home would
    // be visible until then.
    <View
      {...unreachableIf(isPreloading)}
      style={[StyleSheet.absoluteFill, isPreloading && { opacity: PRELOADING_OPACITY }]}
    >
      <Animated.View style={[styles.cover, { backgroundColor }, opacityStyle]}>
        {isTutorInHeader ? <TutorInHeader /> : <TutorInMiddle homeProgress={homeProgress} />}
        {credential && <AccountCenterDisplay submitting />}
      </Animated.View>
    </View>
  )
}

function TutorInHeader() {
  const { header } = usePillPositions()
  return <BrimoCore style={coreStyleForPills(header)} />
}

type TutorInMiddleProps = {
  /** 0: in the middle of the screen. 1: at the tutor's position on the home. */
  homeProgress: SharedValue<number>
}

/** Has the same shape as the tutor on the screen that the learner leaves. */
function TutorInMiddle({ homeProgress }: TutorInMiddleProps) {
  const isCharacter = useOnboardingHomeHandoffStore(({ cancelLayer }) => cancelLayer === 'core')
  return isCharacter ? (
    <CharacterInMiddle homeProgress={homeProgress} />
  ) : (
    <StaticBrimoPillsBody slideProgress={homeProgress} />
  )
}

function CharacterInMiddle({ homeProgress }: TutorInMiddleProps) {
  const { body } = usePillPositions()
  const { coverScale } = useBrimoCoverStage()
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: homeProgress.get() * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale }],
  }))
  return (
    <Animated.View style={slideStyle}>
      <BrimoCore style={coreStyleForPills(body)} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ cover: { flex: 1 } })
