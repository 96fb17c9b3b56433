import { lazy, Suspense } from 'react'
import { useOnboardingHomeHandoffStore } from '@/onboarding/useOnboardingHomeHandoffStore'
import { ModalLoadingPortal } from './ModalLoadingPortal'

/** What may cover any screen, the lowest first. */
export function RootOverlays() {
  const hasHandoff = useOnboardingHomeHandoffStore(({ phase }) => phase !== 'idle')
  return (
    <>
      <Suspense>{hasHandoff && <HandoffOverlay />}</Suspense>
      <ModalLoadingPortal />
    </>
  )
}

/** Load it before a hand-over that has to cover the screen at once. */
export const loadHandoffOverlay = async () => ({
  default: (await import('@/onboarding/OnboardingHandoffOverlay')).OnboardingHandoffOverlay,
})
const HandoffOverlay = lazy(loadHandoffOverlay)
