import type { BottomSheetBackgroundProps } from '@gorhom/bottom-sheet'
import { View } from 'react-native'

/** Replaces the library's background, which screen readers announce as a slider. */
export function SheetBackground({ style, pointerEvents }: BottomSheetBackgroundProps) {
  return <View style={[style, { pointerEvents }]} />
}
