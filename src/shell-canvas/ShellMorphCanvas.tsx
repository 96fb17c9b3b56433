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
 * The home's plan and progress as one drawing, which changes shape as its host moves the progress values. It takes no
 * touches: hosts lay their targets over it. It is heavy, so it waits until the app is at rest or the drawing is seen.
 */
export function ShellMorphCanvas(props: ShellMorphCanvasProps) {
  const { textVisibility } = props
  const [phase, setPhase] = useState<'waiting' | 'loading' | 'drawn'>('waiting')
  const draw = () => setPhase((now) => (now === 'waiting' ? 'loading' : now))
  // If this fails, nobody has missed it yet: it is tried again when the drawing is seen.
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
