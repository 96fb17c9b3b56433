import { lazyScreen } from '@/core/lazyScreen'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { ModalLoadingPortal } from './ModalLoadingPortal'

/** Overlays in front of all screens. The last one is in front of the others. */
export function RootOverlays() {
  const hasHandoff = useOnboardingHomeHandoffStore(({ phase }) => phase !== 'idle')
  return (
    <>
      {hasHandoff && <HandoffOverlay />}
      <ModalLoadingPortal />
    </>
  )
}

/** Loads the code of the overlay. Await this before a handoff that must cover the screen immediately. */
export const loadHandoffOverlay = async () =>
  (await import('@/handoff/OnboardingHandoffOverlay')).OnboardingHandoffOverlay
const HandoffOverlay = lazyScreen(loadHandoffOverlay, { opensFor: 'learner' })
