import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { PressableFeedback } from '@/design/PressableFeedback'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { scaledFontSize } from '../controls/fonts'
import { Loading } from '../controls/Loading'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { useSessionTransition } from '../session/useSessionTransition'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { BRIMO_SIZE, homeVisualizer } from '../tutor/visualizerPlaces'
import { AnimatedModeView } from './AnimatedModeView'
import { AnimatedStartView } from './AnimatedStartView'
import { HomeHeader } from './HomeHeader'

const MOVE = LinearTransition.duration(400)

/** The Speak tab: the next objective, or a conversation of one's own. */
export function HomeScreen() {
  // A browser moves only what is drawn anew.
  'use no memo'
  const { user } = useAuth()
  const plan = usePlanStore((store) => store.plan)
  const status = useBrimoVisualizerStatus()
  // As in a session, it keeps the pose of its likeness until that has faded.
  const arrives = useSessionTransition(({ direction }) => direction === 'toHome')
  const [exploring, setExploring] = useState(false)

  if (!user) return <Loading />
  return (
    <>
      <HomeHeader />
      <ConditionalScrollView contentContainerStyle={styles.content}>
        {/* To be seen again after another screen is no move. */}
        <Animated.View layout={status === 'paused' ? undefined : MOVE}>
          <PressableFeedback aria-hidden style={styles.tutor}>
            <View ref={homeVisualizer}>
              <BrimoVisualizer status={arrives ? 'paused' : status} minimizeHeight size={BRIMO_SIZE.HOME} />
            </View>
          </PressableFeedback>
        </Animated.View>
        {!plan ? (
          <SkeletonBlock layout={skeletonBars(scaledFontSize(80), scaledFontSize(100))} />
        ) : exploring ? (
          <AnimatedModeView onBack={() => setExploring(false)} />
        ) : (
          <AnimatedStartView chapter={plan.active_chapter} onExplore={() => setExploring(true)} />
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
