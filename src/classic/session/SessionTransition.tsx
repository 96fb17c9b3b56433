/*
 * Hides a screen change behind a white cover that carries its own copy of the tutor. The cover
 * measures the tutor on the old screen, becomes opaque at once, navigates underneath, moves its
 * copy to the place on the new screen and fades out. Shared values hold the opacities, position
 * and scale, so the movement needs no React renders. The direction in the store starts a
 * transition, and `endTransition` is called at its end.
 */
import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { wait, waitForNextFrame } from '@/core/waiting'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { BRIMO_SIZE, homeVisualizer, measureVisualizer, sessionVisualizer } from '../tutor/visualizerLayout'
import { endTransition, type TransitionDirection, useSessionTransition } from './useSessionTransition'

const MOVE = { duration: 350, easing: Easing.out(Easing.cubic) }
/**
 * Longer than the 350 ms of `MOVE`, so the tutor has arrived before the cover starts to fade.
 */
const WAIT_WITH_TUTOR_MS = 400
const WAIT_WITHOUT_TUTOR_MS = 50
const FADE = { duration: 200 }
/** Maximum wait for the layout of the new screen. Without the layout, the tutor does not move. */
const MAX_LAYOUT_WAIT_MS = 2000

/** Covers the change between the home and a session, and moves the tutor from one screen to the other. */
export function SessionTransition() {
  const direction = useSessionTransition((transition) => transition.direction)
  // The key makes a change of direction mount a new cover: the old one is cancelled, and the
  // shared values start afresh.
  return direction && <Cover key={direction} direction={direction} />
}

function Cover({ direction }: { direction: TransitionDirection }) {
  const router = useRouter()
  const coverOpacity = useSharedValue(0)
  const tutorOpacity = useSharedValue(0)
  const y = useSharedValue(0)
  const scale = useSharedValue(1)

  const runTransition = useEffectEvent(async (isCancelled: () => boolean) => {
    const isOpeningSession = direction === 'toSession'
    const [startVisualizer, endVisualizer] = isOpeningSession
      ? [homeVisualizer, sessionVisualizer]
      : [sessionVisualizer, homeVisualizer]
    const movesTutor = direction !== 'toHomeWithoutTutor'
    const startLayout = movesTutor ? await measureVisualizer(startVisualizer) : undefined
    if (isCancelled()) return
    if (startLayout) {
      y.set(startLayout.y)
      // The copy is drawn at session size and scaled to the measured width: half that size gives a
      // scale of 0.5.
      scale.set(startLayout.width / BRIMO_SIZE.SESSION)
      tutorOpacity.set(1)
    }
    coverOpacity.set(1)

    // Gives the opaque cover a frame to appear before the screens change under it.
    await waitForNextFrame()
    if (isCancelled()) return
    if (isOpeningSession) router.push('/session')
    else router.dismissTo('/(authenticated)/(tabs)')
    await waitForNextFrame()

    // Without a start layout there is nothing to move, so the wait for the new screen's layout is
    // skipped as well.
    const endLayout = startLayout && (await waitForLayout(endVisualizer, isCancelled))
    if (isCancelled()) return
    if (endLayout) {
      y.set(withTiming(endLayout.y, MOVE))
      scale.set(withTiming(endLayout.width / BRIMO_SIZE.SESSION, MOVE))
    }
    await wait(endLayout ? WAIT_WITH_TUTOR_MS : WAIT_WITHOUT_TUTOR_MS)
    coverOpacity.set(withTiming(0, FADE))
    await wait(FADE.duration)
    // A cancelled cover must leave the store alone, since another direction may already be
    // running.
    if (!isCancelled()) endTransition()
  })
  useEffect(() => {
    let isCancelled = false
    void runTransition(() => isCancelled)
    return () => {
      isCancelled = true
    }
  }, [])

  const coverStyle = useAnimatedStyle(() => ({ opacity: coverOpacity.get() }))
  const tutorStyle = useAnimatedStyle(() => ({
    opacity: tutorOpacity.get(),
    transform: [{ translateY: y.get() }, { scale: scale.get() }],
  }))
  return (
    // The home can be used while the transition still runs. The controls of a session can't.
    <Animated.View pointerEvents={direction === 'toSession' ? 'auto' : 'none'} style={[styles.cover, coverStyle]}>
      <Animated.View style={tutorStyle}>
        <BrimoVisualizer status="paused" size={BRIMO_SIZE.SESSION} />
      </Animated.View>
    </Animated.View>
  )
}

/**
 * Tries again frame by frame until the visualizer can be measured. On a timeout the result is
 * undefined, and the tutor fades out with the cover where it is.
 */
async function waitForLayout(visualizer: typeof homeVisualizer, isCancelled: () => boolean) {
  const deadline = Date.now() + MAX_LAYOUT_WAIT_MS
  while (!isCancelled() && Date.now() < deadline) {
    const layout = await measureVisualizer(visualizer)
    if (layout) return layout
    await waitForNextFrame()
  }
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
})
