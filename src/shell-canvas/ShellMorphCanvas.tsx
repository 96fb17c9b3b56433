import { lazyScreen } from '@/core/lazyScreen'
import { loadCanvas } from '@/platform/loadCanvas'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

/**
 * The home's plan and progress as one drawing, which changes shape as its host moves the progress values. It takes no
 * touches: hosts lay their targets over it. It is heavy, so it comes when everything else stands.
 */
export const ShellMorphCanvas = lazyScreen<ShellMorphCanvasProps>(async () => {
  await loadCanvas()
  const { ShellMorphCanvasInner, fontReady } = await import('./ShellMorphCanvasInner')
  await fontReady
  return ShellMorphCanvasInner
})
