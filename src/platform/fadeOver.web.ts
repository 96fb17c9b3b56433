import type { RefObject } from 'react'
import { fadePicture } from './screenPicture'

/** The router moves no screens in a browser. */
export function fadeOver(screen: RefObject<unknown>) {
  if (screen.current) fadePicture(screen.current as HTMLElement)
}
