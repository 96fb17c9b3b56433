import { BottomSheetBackdrop } from '@gorhom/bottom-sheet'
import type { ComponentProps } from 'react'
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'

/** Keeps its dimming while an open sheet changes its height or makes room for the keyboard. */
export function AntiFlickerBottomSheetBackdrop(props: ComponentProps<typeof BottomSheetBackdrop>) {
  const { animatedIndex, animatedPosition } = props
  const heldIndex = useSharedValue(animatedIndex.get())
  useAnimatedReaction(
    () => ({ index: animatedIndex.get(), position: animatedPosition.get() }),
    ({ index }, previous) => {
      const restsOpen = previous && (index === 0 || previous.index === 0)
      if (!restsOpen) heldIndex.set(index)
    },
  )
  return <BottomSheetBackdrop {...props} animatedIndex={heldIndex} />
}
