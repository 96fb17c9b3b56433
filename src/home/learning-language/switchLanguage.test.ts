/*
 * Runs `switchLanguage` against the sandbox backend and the real stores. Each test signs in a
 * returning learner, adds French, makes Spanish active again and loads the stores, because
 * `switchLanguage` starts from the languages that the store already holds.
 */
import { waitFor } from '@testing-library/react'
import { onboardUserActiveLanguage, switchUserActiveLanguage } from '@/core/api/user'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { switchLanguage } from './switchLanguage'

startSandbox()

it('replaces the words and the plan of the previous language', async () => {
  const learner = await signInLearner('returning')
  await onboardUserActiveLanguage({ language: 'French', level: 1, goal: 'Travel' })
  // Spanish has to be the active language here, so that the switch to French below is a real
  // change.
  await switchUserActiveLanguage('Spanish')
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  await useUserVocabStore.getState().loadVocab('Spanish')
  await usePlanStore.getState().fetchPlan('Spanish')
  expect(useUserVocabStore.getState().vocab).not.toEqual([])

  await switchLanguage('French', learner)
  // `switchLanguage` doesn't touch the vocab store itself, so the words may change after its
  // promise resolves. The plan needs no such wait, because the function awaits `fetchPlan`.
  await waitFor(() => expect(useUserVocabStore.getState().vocab).toEqual([]))
  expect(getUserActiveLanguage()?.language).toBe('French')
  expect(usePlanStore.getState()).toMatchObject({ plan: null, status: 'empty' })

  await switchLanguage('Spanish', learner)
  await waitFor(() => expect(useUserVocabStore.getState().vocab).not.toEqual([]))
})

it('stores the last selected language on the server, even if the first switch is slow', async () => {
  const learner = await signInLearner('returning')
  await onboardUserActiveLanguage({ language: 'French', level: 1, goal: 'Travel' })
  await switchUserActiveLanguage('Spanish')
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  await failNext('/user/language', { delay: 500 })
  // The second call starts while the first still awaits its request, which makes the French switch
  // outdated.
  await Promise.all([switchLanguage('French', learner), switchLanguage('Spanish', learner)])
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  expect(getUserActiveLanguage()?.language).toBe('Spanish')
})
