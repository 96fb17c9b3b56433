import type { RefObject } from 'react'
import { fadeOutCopy } from './screenCopy'

/** In browsers the router does not animate screens, so a copy of this one fades out. */
export function fadeOutScreen(screen: RefObject<unknown>) {
  if (screen.current) fadeOutCopy(screen.current as HTMLElement)
}
