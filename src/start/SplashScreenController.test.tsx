import { act, render, waitFor } from '@testing-library/react'
import { useAccount } from '@/core/account/account'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { SplashScreenController } from './SplashScreenController'

jest.mock('expo-router', () => ({ usePathname: () => '/new/home' }))
jest.mock('@/core/account/useAuth', () => ({
  useAuth: () => jest.requireActual('@/core/account/account').useAccount(),
}))
jest.mock('./RootOverlays', () => ({ loadHandoffOverlay: async () => {} }))
jest.mock('./useIsNewFlow', () => ({ useIsNewFlow: () => true }))

it('carries a learner home although their record changes on the way', async () => {
  const user = { id: 'ana' } as never
  useAccount.setState({ authInitialized: true, user })
  render(<SplashScreenController />)
  await act(() => useAccount.setState({ user: { ...(user as object) } as never }))
  await waitFor(() => expect(useOnboardingHomeHandoffStore.getState().phase).toBe('teleported'))
})
