import type { ComponentRef, RefObject } from 'react'
import { Platform, type View } from 'react-native'

export type DrawnView = ComponentRef<typeof View>

/** Returns the URL of a PNG image of the view. The view may be outside the window. */
export async function captureView(view: RefObject<DrawnView | null>) {
  const { captureRef } = await import('react-native-view-shot')
  return captureRef(view, { format: 'png', quality: 1, result: Platform.OS === 'web' ? 'data-uri' : 'tmpfile' })
}
