/*
 * Checks that signOut removes the stored session before its first request goes out, while the
 * requests still carry the learner's token.
 */
import { savePushToken } from '../api/notifications'
import { getToken } from '../backend'
import { failNext, signInLearner, startSandbox, watchRequests } from '../testing/sandbox'
import { signOut } from './leaving'

jest.mock('@/platform/services/push', () => ({ getPushToken: async () => 'phone' }))
startSandbox()

const isSessionStored = () => Object.keys(localStorage).some((key) => key.endsWith('-auth-token'))

it('a learner who closes the app while it signs out is signed out', async () => {
  const learner = await signInLearner()
  await savePushToken(learner, 'phone')
  const token = await getToken()
  expect(isSessionStored()).toBe(true)

  await failNext('user_push_tokens', { delay: 500 })
  const requests = watchRequests()
  const leaving = signOut(() => {})
  // Each turn yields to the event loop until signOut sends its first request, the push token
  // removal.
  while (requests.length === 0) await new Promise((resolve) => setTimeout(resolve))
  expect(isSessionStored()).toBe(false) // the app could be closed from now on

  await leaving
  expect(await getToken()).toBeNull()
  const authorization = `Bearer ${token}`
  // The removal comes first because signOut awaits it before endSession. Its failure only logs a
  // warning, so the logout still follows.
  expect(requests).toMatchObject([
    { call: 'DELETE /backend/rest/v1/user_push_tokens', authorization },
    { call: 'POST /backend/auth/v1/logout', authorization },
  ])
})
