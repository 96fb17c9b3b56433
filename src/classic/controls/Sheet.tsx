import { type BottomSheetBackdropProps, BottomSheetModal, BottomSheetView } from '@gorhom/bottom-sheet'
import type { ReactNode, Ref } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AntiFlickerBottomSheetBackdrop } from './AntiFlickerBottomSheetBackdrop'

export type SheetHandle = Pick<BottomSheetModal, 'present' | 'dismiss'>

type SheetProps = {
  ref?: Ref<SheetHandle>
  children: ReactNode
  /** Called when the sheet has closed, whichever way. */
  onDismiss?: () => void
  /** False where the content scrolls sideways: it would drag the sheet along. */
  enableContentPanningGesture?: boolean
  style?: StyleProp<ViewStyle>
}

/** A bottom sheet as high as its content. */
export function Sheet({ ref, children, style, ...props }: SheetProps) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <BottomSheetModal
      {...props}
      ref={ref as Ref<BottomSheetModal>}
      topInset={top}
      keyboardBlurBehavior="restore"
      accessible={false}
      accessibilityRole="none"
      backdropComponent={Backdrop}
    >
      <BottomSheetView style={StyleSheet.flatten([{ paddingBottom: bottom + 16 }, style])}>{children}</BottomSheetView>
    </BottomSheetModal>
  )
}

function Backdrop(props: BottomSheetBackdropProps) {
  return <AntiFlickerBottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} />
}
