import { useEffect, useState } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { lazyScreen } from '@/core/lazyScreen'
import { loadCanvas } from '@/platform/drawing/loadCanvas'
import { loadLater } from '@/platform/runtime/loadLater'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'
import { ShellPlaceholder } from './ShellPlaceholder'

async function loadDrawing() {
  await loadCanvas()
  return (await import('./ShellMorphCanvasInner')).ShellMorphCanvasInner
}
const Drawing = lazyScreen(loadDrawing)

/**
 * Draws the home's plan and progress pages. The progress props morph one view into another.
 * The canvas ignores touches, so parents put touch targets over it. It loads after the start of the app, or earlier
 * if it becomes visible.
 */
export function ShellMorphCanvas(props: ShellMorphCanvasProps) {
  const { textVisibility } = props
  const [phase, setPhase] = useState<'waiting' | 'mounted' | 'drawn'>('waiting')
  const mountDrawing = () => setPhase((now) => (now === 'waiting' ? 'mounted' : now))
  // If loading fails here, it is repeated when the canvas becomes visible.
  useEffect(() => loadLater(() => loadDrawing().then(mountDrawing), { first: true }), [])
  useAnimatedReaction(
    () => !textVisibility || textVisibility.get() > 0,
    (isVisible, wasVisible) => {
      if (isVisible && !wasVisible) scheduleOnRN(mountDrawing)
    },
  )
  return (
    <>
      {phase !== 'drawn' && <ShellPlaceholder {...props} />}
      {phase !== 'waiting' && <Drawing {...props} isDrawn={phase === 'drawn'} onDrawn={() => setPhase('drawn')} />}
    </>
  )
}
