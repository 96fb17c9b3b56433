import type { ComponentRef, RefObject } from 'react'
import { Platform, type View } from 'react-native'

export type DrawnView = ComponentRef<typeof View>

/** A picture of a drawn view, as the address of a PNG file. The view may lie off screen. */
export async function captureView(view: RefObject<DrawnView | null>) {
  const { captureRef } = await import('react-native-view-shot')
  return captureRef(view, { format: 'png', quality: 1, result: Platform.OS === 'web' ? 'data-uri' : 'tmpfile' })
}
