import type { RefObject } from 'react'
import { loadLater } from './loadLater'
import type { DrawnView } from './viewCapture'

const loadLibrary = () => import('html2canvas-pro')
loadLater(loadLibrary)

/** Sharp on every screen. */
const SCALE = 3

/** The library for phones would copy the whole page, which takes seconds, and paint the card's corners white. */
export async function captureView(view: RefObject<DrawnView | null>) {
  const card = view.current as unknown as HTMLElement
  const { default: html2canvas } = await loadLibrary()
  const picture = await html2canvas(card, {
    backgroundColor: null,
    scale: SCALE,
    logging: false,
    ignoreElements: (element) => document.body.contains(element) && !element.contains(card) && !card.contains(element),
  })
  return picture.toDataURL('image/png')
}
