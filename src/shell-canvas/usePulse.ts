import { useIsFocused } from 'expo-router'
import {
  type SharedValue,
  useAnimatedReaction,
  useDerivedValue,
  useFrameCallback,
  useSharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

const PERIOD_MS = 1600

type Props = { hasActiveStep: boolean; history: SharedValue<number>; gate?: SharedValue<number> }

/** From 0 to 1 and over again, fast at first, as long as an active step can be seen. At rest nothing runs. */
export function usePulse({ hasActiveStep, history, gate }: Props) {
  const isFocused = useIsFocused()
  const clock = useSharedValue(0)
  const loop = useFrameCallback(({ timeSincePreviousFrame }) => {
    clock.set((clock.get() + (timeSincePreviousFrame ?? 0)) % PERIOD_MS)
  }, false)
  useAnimatedReaction(
    () => hasActiveStep && isFocused && history.get() > 0.05 && (!gate || gate.get() > 0.5),
    (beats, before) => {
      if (beats !== before) scheduleOnRN(loop.setActive, beats)
    },
  )
  return useDerivedValue(() => 1 - (1 - clock.get() / PERIOD_MS) ** 2)
}
