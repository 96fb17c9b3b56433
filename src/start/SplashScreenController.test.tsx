/*
 * Renders the controller against the account, experiment and handoff stores and checks which phase
 * the handoff reaches. The stores and the controller's module-level flag outlive a test, so the
 * later two tests first render signed out, which clears the flag, and then reset the phase.
 */
import { act, render, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'
import { wait } from '@/core/waiting'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { SplashScreenController } from './SplashScreenController'

// This path counts as the home, so a signed-in learner gets the handoff and not just a hidden
// splash screen.
jest.mock('expo-router', () => ({ usePathname: () => '/new/home' }))
jest.mock('./RootOverlays', () => ({ loadHandoffOverlay: async () => {} })) // unit tests can't run its dynamic import

const session = {} as never

it('completes the handoff to the home even if the record of the learner changes', async () => {
  const user = { id: 'ana' } as never
  useAuth.setState({ authInitialized: true, session, user })
  render(<SplashScreenController />)
  // The copy has the same id but is a new object, so the controller's effect runs again.
  await act(() => useAuth.setState({ user: { ...(user as object) } as never }))
  await waitFor(() => expect(useOnboardingHomeHandoffStore.getState().phase).toBe('teleported'))
})

it('starts a new handoff if a learner signs out, and then signs in again in another tab', async () => {
  useAuth.setState({ authInitialized: true, session: null, user: null })
  render(<SplashScreenController />)
  useOnboardingHomeHandoffStore.getState().reset()
  act(() => useAuth.setState({ session, user: { id: 'ana' } as never }))
  await waitFor(() => expect(useOnboardingHomeHandoffStore.getState().phase).toBe('teleported'))
})

it('does not open the home if a learner signs out, and only then belongs to the group with the new screens', async () => {
  useAuth.setState({ authInitialized: true, session: null, user: null })
  render(<SplashScreenController />)
  useOnboardingHomeHandoffStore.getState().reset()
  act(() => {
    useExperimentStore.setState({ v5: Variant.CONTROL })
    useAuth.setState({ session, user: { id: 'ana' } as never })
  })
  await act(async () => {
    // Only the session goes. The record stays, and the controller must still see a signed-out
    // learner.
    useAuth.setState({ session: null })
    useExperimentStore.setState({ v5: Variant.TEST })
    // A handoff leaves 'idle' only after asynchronous loading, so an immediate check would prove
    // nothing.
    await wait(200)
  })
  expect(useOnboardingHomeHandoffStore.getState().phase).toBe('idle')
})
