import { useEffect } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import type { HomeCard } from './shell/CardSlot'
import { usePracticeShellStore } from './usePracticeShellStore'

const OpenPractice = lazyScreen(async () => (await import('./shell/OpenPractice')).OpenPractice)

/**
 * The practice that opens on the home. `ShellMorphCanvas` draws its blue background and its header. This component
 * renders the cards, the footer and everything that can be touched.
 */
export function PracticeMorphChrome(props: HomeCard) {
  const { phase, close } = usePracticeShellStore()
  // Close the practice when the page unmounts, also after an error. Otherwise it would still be open, and lock the
  // pager, when the home is shown again.
  useEffect(() => () => close(), [close])
  return phase === 'closed' ? null : <OpenPractice {...props} />
}
