import { useCompetingGestures, usePanGesture, useTapGesture } from 'react-native-gesture-handler'

const SWIPE_DISTANCE_THRESHOLD = 40
const VELOCITY_THRESHOLD = 350

type Release = { translationX: number; velocityX: number }

/** Returns by how many slides a horizontal drag moves: 1, -1 or 0. */
export function slidesFromSwipe({ translationX, velocityX }: Release) {
  if (translationX < -SWIPE_DISTANCE_THRESHOLD || velocityX < -VELOCITY_THRESHOLD) return 1
  if (translationX > SWIPE_DISTANCE_THRESHOLD || velocityX > VELOCITY_THRESHOLD) return -1
  return 0
}

type Options = {
  count: number
  index: number
  onIndexChange: (index: number) => void
  /** Set to false while the view is hidden: on Android, gestures ignore the `pointerEvents` of their view. */
  interactive: boolean
}

/**
 * Changes slides. Swipes stop at the first and last slide, taps start again from the first. The pager handles
 * vertical drags.
 */
export function useSlideGesture({ count, index, onIndexChange, interactive }: Options) {
  const pan = usePanGesture({
    disableReanimated: true,
    enabled: interactive,
    activeOffsetX: [-10, 10],
    failOffsetY: [-20, 20],
    onDeactivate: (event) => {
      const target = index + slidesFromSwipe(event)
      if (target !== index && target >= 0 && target < count) onIndexChange(target)
    },
  })
  const tap = useTapGesture({
    disableReanimated: true,
    enabled: interactive,
    maxDistance: 8,
    onActivate: () => onIndexChange((index + 1) % count),
  })
  return useCompetingGestures(pan, tap)
}
