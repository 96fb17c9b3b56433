import { useEffect, useState } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { lazyScreen } from '@/core/lazyScreen'
import { loadCanvas } from '@/platform/loadCanvas'
import { loadLater } from '@/platform/loadLater'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

const Drawing = lazyScreen<ShellMorphCanvasProps>(async () => {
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
  const [wanted, setWanted] = useState(false)
  useEffect(() => loadLater(async () => setWanted(true), { first: true }), [])
  useAnimatedReaction(
    () => !textVisibility || textVisibility.get() > 0,
    (seen, before) => {
      if (seen && !before) scheduleOnRN(setWanted, true)
    },
  )
  return wanted && <Drawing {...props} />
}
