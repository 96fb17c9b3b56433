import { OnboardingHandoffOverlay } from '@/onboarding/OnboardingHandoffOverlay'
import { ModalLoadingPortal } from './ModalLoadingPortal'

/** What may cover any screen, the lowest first. */
export function RootOverlays() {
  return (
    <>
      <ModalLoadingPortal />
      <OnboardingHandoffOverlay />
    </>
  )
}
