import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { scaledFontSize } from '../controls/fonts'
import { Loading } from '../controls/Loading'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { useSessionTransition } from '../session/useSessionTransition'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { BRIMO_SIZE, homeVisualizer } from '../tutor/visualizerLayout'
import { AnimatedModeView } from './AnimatedModeView'
import { AnimatedStartView } from './AnimatedStartView'
import { HomeHeader } from './HomeHeader'

const MOVE_TRANSITION = LinearTransition.duration(400)

/** The Speak tab. It offers the plan's next objective, or a lesson or roleplay. */
export function HomeScreen() {
  // In browsers, a `layout` animation runs only if its view renders again, and the React Compiler would prevent that.
  'use no memo'
  const { user } = useAuth()
  const plan = usePlanStore((store) => store.plan)
  const status = useBrimoVisualizerStatus()
  // While `SessionTransition` fades out a copy of the tutor in front of this one, both must keep the same pose.
  const isCopyVisible = useSessionTransition(({ direction }) => direction === 'toHome')
  const isScreenCovered = status === 'paused'
  const [isExploring, setIsExploring] = useState(false)

  if (!user) return <Loading />
  return (
    <>
      <HomeHeader />
      <ConditionalScrollView contentContainerStyle={styles.content}>
        {/* No animation while another screen is in front: the tutor would slide in when the learner returns. */}
        <Animated.View layout={isScreenCovered ? undefined : MOVE_TRANSITION}>
          {/* A press on the tutor only gives haptic feedback. */}
          <PressableFeedback aria-hidden style={styles.tutor}>
            <View ref={homeVisualizer}>
              <BrimoVisualizer status={isCopyVisible ? 'paused' : status} minimizeHeight size={BRIMO_SIZE.HOME} />
            </View>
          </PressableFeedback>
        </Animated.View>
        {!plan ? (
          <SkeletonBlock layout={skeletonBars(scaledFontSize(80), scaledFontSize(100))} />
        ) : isExploring ? (
          <AnimatedModeView onBack={() => setIsExploring(false)} />
        ) : (
          <AnimatedStartView chapter={plan.active_chapter} onExplore={() => setIsExploring(true)} />
        )}
      </ConditionalScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingHorizontal: 24,
    paddingBottom: 32,
  },
  tutor: { alignSelf: 'center' },
})
