import { useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
import { lazyScreen } from './lazyScreen'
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
  (await import('@/onboarding/OnboardingHandoffOverlay')).OnboardingHandoffOverlay
const HandoffOverlay = lazyScreen(loadHandoffOverlay, { opensFor: 'learner' })
