import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { wait, waitForNextFrame } from '@/core/waiting'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { BRIMO_SIZE, homeVisualizer, measureVisualizer, sessionVisualizer } from '../tutor/visualizerPlaces'
import { endTransition, type TransitionDirection, useSessionTransition } from './useSessionTransition'

const MOVE = { duration: 350, easing: Easing.out(Easing.cubic) }
const MOVE_AND_REST_MS = 400
const SIMPLE_REST_MS = 50
const FADE = { duration: 200 }
/** A screen that isn't drawn by then gets no tutor carried to it. */
const LONGEST_WAIT_MS = 2000

/** Covers the change between home and session, and carries the tutor across. */
export function SessionTransition() {
  const direction = useSessionTransition((transition) => transition.direction)
  return direction && <Cover key={direction} direction={direction} />
}

function Cover({ direction }: { direction: TransitionDirection }) {
  const router = useRouter()
  const coverOpacity = useSharedValue(0)
  const tutorOpacity = useSharedValue(0)
  const y = useSharedValue(0)
  const scale = useSharedValue(1)

  const carry = useEffectEvent(async (isOver: () => boolean) => {
    const leavesHome = direction === 'toSession'
    const start =
      direction === 'toHomeSimple'
        ? undefined
        : await measureVisualizer(leavesHome ? homeVisualizer : sessionVisualizer)
    if (isOver()) return
    if (start) {
      y.set(start.y)
      scale.set(start.width / BRIMO_SIZE.SESSION)
      tutorOpacity.set(1)
    }
    coverOpacity.set(1)

    await waitForNextFrame()
    if (isOver()) return
    if (leavesHome) router.push('/session')
    else router.dismissTo('/(authenticated)/(tabs)')
    await waitForNextFrame()

    const end = start && (await firstLayout(leavesHome ? sessionVisualizer : homeVisualizer, isOver))
    if (isOver()) return
    if (end) {
      y.set(withTiming(end.y, MOVE))
      scale.set(withTiming(end.width / BRIMO_SIZE.SESSION, MOVE))
    }
    await wait(end ? MOVE_AND_REST_MS : SIMPLE_REST_MS)
    coverOpacity.set(withTiming(0, FADE))
    await wait(FADE.duration)
    if (!isOver()) endTransition()
  })
  useEffect(() => {
    let isOver = false
    void carry(() => isOver)
    return () => {
      isOver = true
    }
  }, [])

  const cover = useAnimatedStyle(() => ({ opacity: coverOpacity.get() }))
  const tutor = useAnimatedStyle(() => ({
    opacity: tutorOpacity.get(),
    transform: [{ translateY: y.get() }, { scale: scale.get() }],
  }))
  return (
    // On its way out the learner can use the home already; a session's controls wait until it has come.
    <Animated.View pointerEvents={direction === 'toSession' ? 'auto' : 'none'} style={[styles.cover, cover]}>
      <Animated.View style={tutor}>
        <BrimoVisualizer status="paused" size={BRIMO_SIZE.SESSION} />
      </Animated.View>
    </Animated.View>
  )
}

async function firstLayout(visualizer: typeof homeVisualizer, isOver: () => boolean) {
  const latest = Date.now() + LONGEST_WAIT_MS
  while (!isOver() && Date.now() < latest) {
    const layout = await measureVisualizer(visualizer)
    if (layout) return layout
    await waitForNextFrame()
  }
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
})
