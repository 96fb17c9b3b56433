/*
 * Runs `signUp` with the sandbox as its server, through a plan request that is refused, and checks
 * that the learner's answers can still be found under their id.
 */
import { render } from '@testing-library/react'
import { act } from 'react'
import { AuthController } from '@/core/account/AuthController'
import { ensureAnonSession } from '@/core/account/anonymousSession'
import { findSignUp } from '@/core/account/unfinishedSignUp'
import { getLearnerId, useAuth } from '@/core/account/useAuth'
import { supabase } from '@/core/backend'
import { control, failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { signUp } from './signUp'

startSandbox()

it('keeps the answers of a known learner if the server refuses the request for their plan', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  await signInLearner()
  // Read before the sign-out, which removes the session that holds it.
  const email = useAuth.getState().session?.user.email
  render(<AuthController />)
  await act(() => supabase.auth.signOut({ scope: 'local' }))
  await act(ensureAnonSession)
  // Same email as the existing learner, but a different `sub`.
  const { idToken } = await control('/google', { sub: `other ${email}`, email, name: 'Ana' })
  // Has to be set up before `signUp`, which requests the plan as its last step in `updateAccount`,
  // after `onboardLanguage`.
  await failNext('/user/plan/generate', { status: 500 })
  const answers = {
    language: 'Italian',
    goal: 'Travel',
    level: 2,
    dailyLearningGoal: 'casual',
    targetArea: '',
  } as const
  const credential = { provider: 'google', token: idToken } as const
  await act(() => signUp({ answers, insights: [], credential, isOver: () => false }))
  // After a reload, the app reads them from here.
  expect((await findSignUp(getLearnerId() ?? ''))?.selections.selectedLanguage).toBe('Italian')
})
