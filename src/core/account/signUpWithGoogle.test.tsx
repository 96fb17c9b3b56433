/*
 * Runs a whole sign-up against the sandbox for somebody who already has an account but went
 * through the onboarding anonymously. The server refuses the plan once, so the test can follow the
 * stored answers: they must survive the failure and be gone after a successful retry. The rendered
 * `AuthController` takes part throughout.
 */
import { render, waitFor } from '@testing-library/react'
import { act } from 'react'
import { supabase } from '../backend'
import { usePlanStore } from '../stores/usePlanStore'
import { getUserActiveLanguage } from '../stores/useUserLanguagesStore'
import { control, failNext, signInLearner, startSandbox } from '../testing/sandbox'
import { AuthController } from './AuthController'
import { ensureAnonSession } from './anonymousSession'
import { signUpWithGoogle } from './signUpWithGoogle'
import { restoreAnswers } from './unfinishedSignUp'
import { useAuth } from './useAuth'
import { useUserOnboardingData } from './useUserOnboardingData'

startSandbox()

it('adds the language for a known learner, who can try again if the server refuses the plan', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  const learner = await signInLearner()
  const email = useAuth.getState().session?.user.email
  render(<AuthController />)
  await act(() => supabase.auth.signOut({ scope: 'local' }))
  await act(ensureAnonSession)
  const insights = [{ title: 'Order in cafés', description: 'Without a menu.' }]
  const voiceOnboardingResult = { goal: 'Travel', level: 2 as const, insights }
  useUserOnboardingData.setState({ selectedLanguage: 'Italian', selectedLevel: 2, voiceOnboardingResult })

  const { idToken } = await control('/google', { sub: `other ${email}`, email, name: 'Ana' })
  // Set before the sign-up, which already requests the plan. The sign-up still returns true,
  // because only the plan has failed.
  await failNext('/user/plan/generate', { status: 500 })
  expect(await act(() => signUpWithGoogle({ provider: 'google', token: idToken }))).toBe(true)
  expect(useAuth.getState().user?.id).toBe(learner)
  expect(getUserActiveLanguage()?.language).toBe('Italian')
  expect(usePlanStore.getState().status).toBe('failed')
  // Answers are only restored for the learner's id they were stored with, so this also shows that
  // they now belong to the known learner, not to the anonymous session.
  expect(await restoreAnswers(learner)).toMatchObject({ selections: { voiceOnboardingResult } }) // for the next start

  await control(`/learners/${learner}/plan`, { seconds: 0 })
  await act(() => usePlanStore.getState().retry())
  // The same insights show that the retry used the answers from the onboarding.
  await waitFor(() => expect(usePlanStore.getState().plan?.insights).toEqual(insights))
  expect(await restoreAnswers(learner)).toBeNull()
})
