/*
 * Captures a mounted view as an image and hands it to sharing, turning a failure of either step
 * into a warning.
 */
import type { RefObject } from 'react'
import { captureWarning } from '@/core/report'
import { shareImage } from '@/platform/share'
import { captureView, type DrawnView } from '@/platform/viewCapture'

export async function shareResults(view: RefObject<DrawnView | null>) {
  try {
    await shareImage(await captureView(view))
  } catch (error) {
    captureWarning('[shareResults] Failed to share results', error)
  }
}
