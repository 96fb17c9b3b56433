import type { RefObject } from 'react'
import { loadLater } from '../runtime/loadLater'
import type { DrawnView } from './viewCapture'

const loadLibrary = () => import('html2canvas-pro')
loadLater(loadLibrary)

/** Image pixels per layout pixel: enough for the sharpest screens. */
const SCALE = 3

/**
 * Uses html2canvas, because react-native-view-shot would copy the whole page, which takes seconds, and fill the
 * card's round corners with white.
 */
export async function captureView(view: RefObject<DrawnView | null>) {
  const card = view.current as unknown as HTMLElement
  const { default: html2canvas } = await loadLibrary()
  const picture = await html2canvas(card, {
    backgroundColor: null,
    scale: SCALE,
    logging: false,
    // The copy that is drawn would slide up again, as the screen did, and the card would be cut off.
    onclone: (copy) => copy.head.insertAdjacentHTML('beforeend', '<style>* { animation: none !important }</style>'),
    ignoreElements: (element) => document.body.contains(element) && !element.contains(card) && !card.contains(element),
  })
  return picture.toDataURL('image/png')
}
