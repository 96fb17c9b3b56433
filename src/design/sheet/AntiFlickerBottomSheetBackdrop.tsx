import { BottomSheetBackdrop } from '@gorhom/bottom-sheet'
import type { ComponentProps } from 'react'
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'

/**
 * From this index on the sheet counts as open. The index of an open sheet is 0, but its spring takes long to reach
 * it.
 */
const ALMOST_OPEN = -0.01

/**
 * Keeps the backdrop's opacity while an open sheet grows with its content or moves up for the keyboard. The sheet's
 * index drops for a moment then, which would make the backdrop flicker.
 */
export function AntiFlickerBottomSheetBackdrop(props: ComponentProps<typeof BottomSheetBackdrop>) {
  const { animatedIndex, animatedPosition } = props
  const heldIndex = useSharedValue(-1) // closed
  useAnimatedReaction(
    () => ({ index: animatedIndex.get(), position: animatedPosition.get() }),
    ({ index, position }, previous) => {
      const isMovingDown = previous && position > previous.position
      const isOpen = heldIndex.get() > ALMOST_OPEN
      if (!isOpen || isMovingDown) heldIndex.set(Math.min(index, 0))
    },
  )
  return <BottomSheetBackdrop {...props} animatedIndex={heldIndex} />
}
