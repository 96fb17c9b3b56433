import { lazyScreen } from '@/core/lazyScreen'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { ModalLoadingPortal } from './ModalLoadingPortal'

/** What may cover any screen, the lowest first. */
export function RootOverlays() {
  const hasHandoff = useOnboardingHomeHandoffStore(({ phase }) => phase !== 'idle')
  return (
    <>
      {hasHandoff && <HandoffOverlay />}
      <ModalLoadingPortal />
    </>
  )
}

/** Load it before a hand-over that has to cover the screen at once. */
export const loadHandoffOverlay = async () =>
  (await import('@/handoff/OnboardingHandoffOverlay')).OnboardingHandoffOverlay
const HandoffOverlay = lazyScreen(loadHandoffOverlay, { opensFor: 'learner' })
