/*
 * Runs one scenario against both sign-out functions. It looks at the storage while the sign-out is
 * still busy with its first request, then checks that the remaining work used the token of the
 * session that is ending.
 */
import { savePushToken } from '@/core/api/notifications'
import { getToken } from '@/core/backend'
import { failNext, signInLearner, startSandbox, watchRequests } from '@/core/testing/sandbox'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { signOut as signOutOfNewScreens } from '@/settings/account/leaveAccount'
import { signOut as signOutOfClassicScreens } from './leaveAccount'

jest.mock('expo-router', () => ({ router: { dismissTo() {}, navigate() {} } }))
// The same token that the test saves for the learner, so there is a registration to remove.
jest.mock('@/platform/push', () => ({ getPushToken: async () => 'phone' }))
startSandbox()
afterEach(() => jest.restoreAllMocks())

const isSessionStored = () => Object.keys(localStorage).some((key) => key.endsWith('-auth-token'))

it.each([
  ['new', signOutOfNewScreens],
  ['classic', signOutOfClassicScreens],
])('a learner who closes the app while the %s screens sign out is signed out', async (_, signOut) => {
  const learner = await signInLearner()
  await savePushToken(learner, 'phone')
  // Must be read before the sign-out, because `getToken` returns null afterwards and the requests
  // are compared with this value.
  const token = await getToken()
  expect(isSessionStored()).toBe(true)

  await failNext('user_push_tokens', { delay: 500 })
  const requests = watchRequests()
  // Not awaited yet, because the storage has to be checked halfway through.
  const leaving = signOut(learner)
  useOnboardingHomeHandoffStore.getState().signalSignoutAnimationDone()
  // Each timeout lets pending work continue. The loop ends once the first request has been
  // recorded.
  while (requests.length === 0) await new Promise((resolve) => setTimeout(resolve))
  expect(isSessionStored()).toBe(false) // the app could be closed from now on

  await leaving
  expect(await getToken()).toBeNull()
  const authorization = `Bearer ${token}`
  // For arrays, `toMatchObject` also compares length and order: exactly two requests, with the
  // push token removed before the logout.
  expect(requests).toMatchObject([
    { call: 'DELETE /backend/rest/v1/user_push_tokens', authorization },
    { call: 'POST /backend/auth/v1/logout', authorization },
  ])
})
