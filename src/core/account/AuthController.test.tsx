import { render, waitFor } from '@testing-library/react'
import { supabase, tokenUpdateManager } from '../backend'
import { signInLearner, startSandbox } from '../testing/sandbox'
import { AuthController } from './AuthController'
import { useAuth } from './useAuth'

startSandbox()

it('hands every fresh key on to the talks that are under way', async () => {
  await signInLearner()
  const heard = jest.fn()
  tokenUpdateManager.subscribe(heard)
  render(<AuthController />)
  await supabase.auth.refreshSession()
  await waitFor(() => expect(heard).toHaveBeenCalled())
  await waitFor(() => expect(useAuth.getState().authInitialized).toBe(true))
})
