import type { SharedValue } from 'react-native-reanimated'
import { lazyScreen } from '@/core/lazyScreen'
import { usePracticeShellStore } from './usePracticeShellStore'

export type PracticeMorphChromeProps = {
  /** The home's practice card, out of which the practice grows. */
  compactRect: { y: number; width: number; height: number }
  /** Moves that card together with its column. */
  compactRectYOffset?: SharedValue<number>
}

const OpenPractice = lazyScreen(async () => (await import('./shell/OpenPractice')).OpenPractice)

/**
 * The practice over the home. Its blue surface and its header are drawn by the canvas below; here is what moves with
 * the cards or can be touched.
 */
export function PracticeMorphChrome(props: PracticeMorphChromeProps) {
  const isClosed = usePracticeShellStore(({ phase }) => phase === 'closed')
  return isClosed ? null : <OpenPractice {...props} />
}
