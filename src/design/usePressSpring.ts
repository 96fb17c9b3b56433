import { useSharedValue, withSpring } from 'react-native-reanimated'

const PRESS_IN_SPRING = { mass: 0.6, damping: 14, stiffness: 260 }
const PRESS_OUT_SPRING = { mass: 0.6, damping: 10, stiffness: 240 }

/** How far something is pressed: springs to 1 while held, back to 0 when let go. */
export function usePressSpring() {
  const press = useSharedValue(0)
  return {
    press,
    pressHandlers: {
      onPressIn: () => press.set(withSpring(1, PRESS_IN_SPRING)),
      onPressOut: () => press.set(withSpring(0, PRESS_OUT_SPRING)),
    },
  }
}
