/*
 * Captures the view behind the ref, then shares the image. The promise also resolves after a
 * failure, which is only reported.
 */
import type { RefObject } from 'react'
import { captureWarning } from '@/core/report'
import { shareImage } from '@/platform/dialogs/share'
import { captureView, type DrawnView } from '@/platform/drawing/viewCapture'

export async function shareResults(view: RefObject<DrawnView | null>) {
  try {
    await shareImage(await captureView(view))
  } catch (error) {
    captureWarning('[shareResults] Failed to share results', error)
  }
}
