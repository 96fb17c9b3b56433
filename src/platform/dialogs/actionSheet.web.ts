/*
 * Shows the options as buttons of a page dialog and turns the outcome into an index.
 */
import type { ReactNode } from 'react'
import type { ActionSheetOptions } from './actionSheet'
import { openDialog } from './browserDialog'

/** Browsers need no provider. */
export function ActionSheetHost({ children }: { children: ReactNode }) {
  return children
}

export function showActionSheet({ options, cancelButtonIndex, destructiveButtonIndex }: ActionSheetOptions) {
  return new Promise<number>((resolve) => {
    openDialog({
      kind: 'actions',
      cancelable: true,
      onCancel: () => resolve(cancelButtonIndex),
      buttons: options.map((text, index) => ({
        text,
        style: index === destructiveButtonIndex ? 'destructive' : index === cancelButtonIndex ? 'cancel' : '',
        // The index counts in `options`: with `cancelButtonIndex` 2, the third button and a
        // dismissal both resolve with 2.
        onPress: () => resolve(index),
      })),
    })
  })
}
