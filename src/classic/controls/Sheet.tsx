import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { ToastPortal } from './ToastPortal'

export type SheetHandle = BottomSheetHandle

type SheetProps = Pick<
  ComponentProps<typeof BottomSheet>,
  'ref' | 'children' | 'onDismiss' | 'onBack' | 'enableContentPanningGesture'
> & { label: string; style?: ComponentProps<typeof BottomSheet>['contentContainerStyle'] }

/** A `BottomSheet` for the classic screens. It has a grabber instead of a header. */
export function Sheet({ style, ...props }: SheetProps) {
  return (
    <BottomSheet {...props} grabber contentContainerStyle={[styles.content, style]} toastPortal={<ToastPortal />} />
  )
}

/** Removes the space that `BottomSheet` puts around and between its children. */
const styles = StyleSheet.create({ content: { gap: 0, paddingTop: 0, paddingHorizontal: 0 } })
