import { useEffect, useState } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { lazyScreen } from '@/core/lazyScreen'
import { loadCanvas } from '@/platform/loadCanvas'
import { loadLater } from '@/platform/loadLater'
import { ShellGround } from './ShellGround'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

const Drawing = lazyScreen<ShellMorphCanvasProps & { onDrawn: () => void }>(async () => {
  await loadCanvas()
  const { ShellMorphCanvasInner, fontReady } = await import('./ShellMorphCanvasInner')
  await fontReady
  return ShellMorphCanvasInner
})

/**
 * The home's plan and progress as one drawing, which changes shape as its host moves the progress values. It takes no
 * touches: hosts lay their targets over it. It is heavy, so it waits until the app is at rest or the drawing is seen.
 */
export function ShellMorphCanvas(props: ShellMorphCanvasProps) {
  const { textVisibility } = props
  const [phase, setPhase] = useState<'waiting' | 'loading' | 'drawn'>('waiting')
  const load = () => setPhase((now) => (now === 'waiting' ? 'loading' : now))
  useEffect(() => loadLater(async () => load(), { first: true }), [])
  useAnimatedReaction(
    () => !textVisibility || textVisibility.get() > 0,
    (seen, before) => {
      if (seen && !before) scheduleOnRN(load)
    },
  )
  return (
    <>
      {phase !== 'drawn' && <ShellGround {...props} />}
      {phase !== 'waiting' && <Drawing {...props} onDrawn={() => setPhase('drawn')} />}
    </>
  )
}
