/*
 * Renders the controller against the sandbox's auth server, to check what follows from real
 * session events: a renewed token reaches its subscribers, and a second provider with the same
 * email address leads to the existing account.
 */
import { act, render } from '@testing-library/react'
import { supabase, tokenUpdateManager } from '../backend'
import { control, signInLearner, startSandbox } from '../testing/sandbox'
import { AuthController } from './AuthController'
import { ensureAnonSession } from './anonymousSession'
import { signInWithGoogle } from './signInWithGoogle'
import { useAuth } from './useAuth'

// Session events would otherwise start the account check, which these tests do not need.
jest.mock('./checkUserStatus', () => ({ checkUserStatus() {} }))
startSandbox()

it('passes each renewed token to running talks', async () => {
  await signInLearner()
  const heard = jest.fn()
  tokenUpdateManager.subscribe(heard)
  render(<AuthController />)
  const { data } = await act(() => supabase.auth.refreshSession())
  // Exactly one call: the events for the stored session must not notify subscribers.
  expect(heard.mock.calls).toEqual([[data.session?.access_token]])
})

it('opens the account of a learner whose email address already has one with another provider', async () => {
  jest.spyOn(console, 'warn').mockImplementation() // feature flags are off
  const learner = await signInLearner()
  const email = useAuth.getState().session?.user.email
  render(<AuthController />)
  await act(() => supabase.auth.signOut({ scope: 'local' }))
  await act(ensureAnonSession)
  // A different `sub` with the same email address makes this a new Google identity for the
  // existing learner.
  const { idToken } = await control('/google', { sub: `other ${email}`, email, name: 'Ana' })
  const credential = { provider: 'google', token: idToken } as const
  expect(await act(() => signInWithGoogle(credential))).toMatchObject({ id: learner })
})
