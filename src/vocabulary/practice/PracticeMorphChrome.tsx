import { useEffect } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { lazyScreen } from '@/core/lazyScreen'
import { usePracticeShellStore } from './usePracticeShellStore'

export type PracticeMorphChromeProps = {
  /** Position and size of the practice card on the home's progress page, from which the practice opens. */
  compactRect: { y: number; width: number; height: number }
  /** Added to `compactRect.y`. Changes while the page scrolls. */
  compactRectYOffset?: SharedValue<number>
}

const OpenPractice = lazyScreen(async () => (await import('./shell/OpenPractice')).OpenPractice)

/**
 * The practice that opens on the home. `ShellMorphCanvas` draws its blue background and its header. This component
 * renders the cards, the footer and everything that can be touched.
 */
export function PracticeMorphChrome(props: PracticeMorphChromeProps) {
  const { phase, close } = usePracticeShellStore()
  // Close the practice when the page unmounts, also after an error. Otherwise it would still be open, and lock the
  // pager, when the home is shown again.
  useEffect(() => () => close(), [close])
  return phase === 'closed' ? null : <OpenPractice {...props} />
}
