import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import {
  cancelAnimation,
  type SharedValue,
  useAnimatedReaction,
  useSharedValue,
  type WithSpringConfig,
  withSpring,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { MorphTarget } from './headerMorphTarget'

/** Ends as soon as no movement is visible, because other animations start then. */
const MORPH_SPRING: WithSpringConfig = { mass: 1, damping: 25, stiffness: 156, energyThreshold: 1e-5 }
const SETTLE_SPRING: WithSpringConfig = { duration: 1200, dampingRatio: 0.5 }
/** From this progress on, the character is in the header: it settles there, and does not bounce again. */
const ARRIVED_PROGRESS = 0.99

type Place = 'header' | 'middle'

type Options = {
  target: MorphTarget
  /**
   * The character is in the header from the start, and whenever `active` becomes true, unless it is coming from the
   * home.
   */
  startsInHeader: boolean
  bodyOffsetY?: SharedValue<number>
  active: boolean
  descendSpring?: WithSpringConfig
  onDescended: () => void
}

/** Moves the character between the middle of the stage and the header. */
export function useHeaderMorph({
  target,
  startsInHeader,
  bodyOffsetY,
  active,
  descendSpring = MORPH_SPRING,
  onDescended,
}: Options) {
  const morph = useSharedValue(startsInHeader ? 1 : 0)
  const settle = useSharedValue(1)
  /** Where the character is. Undefined while it is moving. */
  const [settledIn, setSettledIn] = useState<Place>()

  const handleArrival = useEffectEvent((place: Place) => {
    setSettledIn(place)
    if (place === 'middle') onDescended()
  })

  const springFor = useEffectEvent((place: Place) => (place === 'header' ? MORPH_SPRING : descendSpring))

  useEffect(() => {
    let current = true
    const place: Place = target === 'middle' ? 'middle' : 'header'
    setSettledIn((before) => (before === place ? place : undefined))
    const finish = () => {
      if (current) handleArrival(place)
    }
    cancelAnimation(morph)
    cancelAnimation(settle)
    settle.set(target === 'overshoot' && morph.get() < ARRIVED_PROGRESS ? 0 : 1)
    morph.set(
      withSpring(place === 'header' ? 1 : 0, springFor(place), (finished) => {
        if (finished) scheduleOnRN(finish)
      }),
    )
    return () => {
      current = false
    }
  }, [target, morph, settle])

  const jumpToHeader = useEffectEvent(() => {
    if (!startsInHeader || bodyOffsetY?.get()) return
    cancelAnimation(morph)
    cancelAnimation(settle)
    morph.set(1)
    settle.set(1)
  })
  useLayoutEffect(() => {
    if (active) jumpToHeader()
  }, [active])

  useAnimatedReaction(
    () => morph.get() >= ARRIVED_PROGRESS,
    (arrived, before) => {
      if (arrived && !before && settle.get() === 0) settle.set(withSpring(1, SETTLE_SPRING))
    },
  )

  return { morph, settle, settledIn }
}
