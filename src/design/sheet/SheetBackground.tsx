import type { BottomSheetBackgroundProps } from '@gorhom/bottom-sheet'
import { View } from 'react-native'

/** The library's own tells screen readers of a slider that isn't there. */
export function SheetBackground({ style, pointerEvents }: BottomSheetBackgroundProps) {
  return <View style={[style, { pointerEvents }]} />
}
