import { useSharedValue, withSpring } from 'react-native-reanimated'

type SpringConfig = Parameters<typeof withSpring>[1]

const PRESS_IN_SPRING = { mass: 0.6, damping: 14, stiffness: 260 }
const PRESS_OUT_SPRING = { mass: 0.6, damping: 10, stiffness: 240 }

/**
 * Returns `press`, which springs to 1 while a button is pressed, and back to 0 afterwards. `spring` replaces the
 * default.
 */
export function usePressSpring(spring?: SpringConfig) {
  const press = useSharedValue(0)
  return {
    press,
    pressHandlers: {
      onPressIn: () => press.set(withSpring(1, spring ?? PRESS_IN_SPRING)),
      onPressOut: () => press.set(withSpring(0, spring ?? PRESS_OUT_SPRING)),
    },
  }
}
