import { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { BRIMO_PILL_BODY_TRANSLATE_Y } from './pillConstants'
import { BRIMO_ARTBOARD_WIDTH, BRIMO_HOME_CENTER_LIFT_ARTBOARD, BRIMO_HOME_Y_ARTBOARD_OFFSET } from './teleportGeometry'

/** Vertical positions of the layers, in artboard units from the middle of the stage. */
export const CORE_Y = { home: BRIMO_HOME_Y_ARTBOARD_OFFSET, conversation: 0 }
export const START_Y = BRIMO_PILL_BODY_TRANSLATE_Y - 277
export const START_LIFTED_Y = START_Y + BRIMO_HOME_CENTER_LIFT_ARTBOARD

const SCALE = 440 / BRIMO_ARTBOARD_WIDTH

/**
 * The position and opacity of the character and the start scene in `BrimoFlowCanvas`. `coreOffsetY` is in
 * pixels.
 */
export function useFlowCanvasLayers(coverScale: number, coreOffsetY: SharedValue<number> | undefined) {
  const core = { y: useSharedValue(CORE_Y.home), opacity: useSharedValue(1) }
  const start = { y: useSharedValue(START_LIFTED_Y), opacity: useSharedValue(PRELOADING_OPACITY) }

  const coreStyle = useAnimatedStyle(() => ({
    opacity: core.opacity.get(),
    transform: [{ translateY: core.y.get() * coverScale + (coreOffsetY?.get() ?? 0) }, { scale: SCALE }],
  }))
  const startStyle = useAnimatedStyle(() => ({
    opacity: start.opacity.get(),
    transform: [{ translateY: start.y.get() * coverScale }, { scale: SCALE }],
  }))
  return { core, start, coreStyle, startStyle }
}
