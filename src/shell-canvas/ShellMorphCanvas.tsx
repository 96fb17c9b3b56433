import { useEffect, useState } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { lazyScreen } from '@/core/lazyScreen'
import { loadCanvas } from '@/platform/loadCanvas'
import { loadLater } from '@/platform/loadLater'
import { ShellGround } from './ShellGround'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

async function loadDrawing() {
  await loadCanvas()
  const { ShellMorphCanvasInner, loadFont } = await import('./ShellMorphCanvasInner')
  await loadFont()
  return ShellMorphCanvasInner
}
const Drawing = lazyScreen<ShellMorphCanvasProps & { onDrawn: () => void }>(loadDrawing)

/**
 * Draws the home's plan and progress pages. The progress props morph one view into another.
 * The canvas ignores touches, so parents put touch targets over it. It loads after the start of the app, or earlier
 * if it becomes visible.
 */
export function ShellMorphCanvas(props: ShellMorphCanvasProps) {
  const { textVisibility } = props
  const [phase, setPhase] = useState<'waiting' | 'loading' | 'drawn'>('waiting')
  const draw = () => setPhase((now) => (now === 'waiting' ? 'loading' : now))
  // If loading fails here, it is repeated when the canvas becomes visible.
  useEffect(() => loadLater(() => loadDrawing().then(draw), { first: true }), [])
  useAnimatedReaction(
    () => !textVisibility || textVisibility.get() > 0,
    (seen, before) => {
      if (seen && !before) scheduleOnRN(draw)
    },
  )
  return (
    <>
      {phase !== 'drawn' && <ShellGround {...props} />}
      {phase !== 'waiting' && <Drawing {...props} onDrawn={() => setPhase('drawn')} />}
    </>
  )
}
