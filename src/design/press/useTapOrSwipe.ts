import { useCompetingGestures, usePanGesture, useTapGesture } from 'react-native-gesture-handler'
import { isSecondTap } from '@/platform/touch/doubleTap'
import { isSwipe, VERTICAL_SWIPE_START } from './swipe'

/** Returns a gesture that calls `act` after a tap, or after a swipe in `direction`. */
export function useTapOrSwipe(direction: keyof typeof isSwipe, act: () => void) {
  const pan = usePanGesture({
    disableReanimated: true,
    activeOffsetY: VERTICAL_SWIPE_START,
    onDeactivate: (event) => {
      if (isSwipe[direction](event)) act()
    },
  })
  const tap = useTapGesture({ disableReanimated: true, onActivate: () => isSecondTap() || act() })
  return useCompetingGestures(pan, tap)
}
