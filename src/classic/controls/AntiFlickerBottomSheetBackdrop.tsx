import { BottomSheetBackdrop } from '@gorhom/bottom-sheet'
import type { ComponentProps } from 'react'
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'

/** The sheet's spring takes its time over the last pixel. */
const ALMOST_OPEN = -0.01

/** Keeps its dimming while an open sheet grows with its content or makes room for the keyboard. */
export function AntiFlickerBottomSheetBackdrop(props: ComponentProps<typeof BottomSheetBackdrop>) {
  const { animatedIndex, animatedPosition } = props
  const heldIndex = useSharedValue(animatedIndex.get())
  useAnimatedReaction(
    () => ({ index: animatedIndex.get(), position: animatedPosition.get() }),
    ({ index, position }, previous) => {
      const movesDown = previous && position > previous.position
      const isOpen = heldIndex.get() > ALMOST_OPEN
      if (!isOpen || movesDown) heldIndex.set(Math.min(index, 0))
    },
  )
  return <BottomSheetBackdrop {...props} animatedIndex={heldIndex} />
}
