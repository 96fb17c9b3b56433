import { useCompetingGestures, usePanGesture, useTapGesture } from 'react-native-gesture-handler'
import { swiped, VERTICAL_SWIPE_START } from './swipe'

/** A surface that acts on a tap as well as on a swipe in one direction. */
export function useTapOrSwipe(direction: keyof typeof swiped, act: () => void) {
  const pan = usePanGesture({
    disableReanimated: true,
    activeOffsetY: VERTICAL_SWIPE_START,
    onDeactivate: (event) => {
      if (swiped[direction](event)) act()
    },
  })
  const tap = useTapGesture({ disableReanimated: true, onActivate: () => act() })
  return useCompetingGestures(pan, tap)
}
