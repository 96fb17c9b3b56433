import type { RefObject } from 'react'
import { fadePicture } from './screenPicture'

/** In browsers the router does not animate screens, so a copy of this one fades out. */
export function fadeOver(screen: RefObject<unknown>) {
  if (screen.current) fadePicture(screen.current as HTMLElement)
}
