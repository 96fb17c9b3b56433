/*
 * Checks that the listener which the store registers when its module loads sets `active` back to
 * false.
 */
import { useAuth } from '@/core/account/useAuth'
import { useNewLanguageOnboardingStore } from './useNewLanguageOnboardingStore'

it('closes the talk for a new language when the learner is signed out, so that it does not cover the next home', () => {
  // Makes the null below a change from signed in to signed out.
  useAuth.setState({ session: {} as never })
  useNewLanguageOnboardingStore.getState().open()
  useAuth.setState({ session: null })
  expect(useNewLanguageOnboardingStore.getState().active).toBe(false)
})
