import type { ShellLayout } from './layout'
import type { ShellMotion } from './motion'
import { practiceShell } from './practiceShell'

export type ShellFrame = ReturnType<typeof shellFrame>

/** Where everything stands: painted by the canvas, and followed by the texts above it. All of it in the window. */
export function shellFrame(layout: ShellLayout, motion: ShellMotion) {
  'worklet'
  return { layout, motion, practice: practiceShell(layout, motion) }
}
