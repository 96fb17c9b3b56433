import { act, render } from '@testing-library/react'
import { supabase, tokenUpdateManager } from '../backend'
import { signInLearner, startSandbox } from '../testing/sandbox'
import { AuthController } from './AuthController'

jest.mock('./checkUserStatus', () => ({ checkUserStatus() {} }))
startSandbox()

it('passes each renewed token to running talks', async () => {
  await signInLearner()
  const heard = jest.fn()
  tokenUpdateManager.subscribe(heard)
  render(<AuthController />)
  const { data } = await act(() => supabase.auth.refreshSession())
  expect(heard.mock.calls).toEqual([[data.session?.access_token]])
})
