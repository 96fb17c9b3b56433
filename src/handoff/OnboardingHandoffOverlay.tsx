import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { colors } from '@/design/tokens'
import { BrimoCore } from '@/stage/tutor/BrimoCore'
import { StaticBrimoPillsBody } from '@/stage/tutor/StaticBrimoPillsBody'
import { coreStyleAt, useBrimoPlaces } from '@/stage/tutor/useBrimoPlaces'
import { AccountCenterDisplay } from './AccountCenterDisplay'
import { useHandoffCover } from './useHandoffCover'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

/**
 * Covers the change from a conversation to the home with a picture of what the learner saw last, and does the work
 * that outlives the screen it began on. The home takes the same pose beneath, and then shows through.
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
    // Its own layer, which covers at once: an animated style would follow some frames later, and show the home.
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
          <Character inBody={inBody} />
        )}
        {authPayload && <AccountCenterDisplay submitting />}
      </Animated.View>
    </View>
  )
}

function Character({ inBody }: { inBody: boolean }) {
  const places = useBrimoPlaces()
  return <BrimoCore style={coreStyleAt(inBody ? places.body : places.header)} />
}

const styles = StyleSheet.create({ cover: { flex: 1 } })
