import { router } from 'expo-router'
import * as account from '@/core/account/leaving'
import { useAuth } from '@/core/account/useAuth'
import { loadOpeningScreens } from '@/core/lazyScreen'
import { wait, waitForNextFrame, waitUntilFound } from '@/core/waiting'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

/** Longest time in ms to wait for the home's animation, for the intro to load, or for the session to end. */
const EXIT_WAIT_MS = 4000

export async function signOut() {
  await account.signOut(leaveHome)
  await resetHome()
}

/** If the deletion fails, the learner stays in the settings. */
export async function deleteAccount() {
  if (await account.deleteAccount(leaveHome)) await resetHome()
}

/** Closes the settings, runs the exit animation of the home, and opens the intro. */
async function leaveHome() {
  useOnboardingHomeHandoffStore.getState().prepare({ mode: 'returning-user-signout' })
  await waitForNextFrame()
  router.dismissTo('/new/home')
  const introLoaded = Promise.race([loadOpeningScreens('newcomer'), wait(EXIT_WAIT_MS)])
  await waitUntilFound(
    () => useOnboardingHomeHandoffStore.getState().signoutAnimationDone,
    useOnboardingHomeHandoffStore.subscribe,
    EXIT_WAIT_MS,
  )
  await introLoaded
  // Open the intro above the home, with the tutor in the same place. If it replaced the home, the home would become
  // visible again for a moment.
  router.navigate('/new/onboarding/intro')
}

/** Call this last. Otherwise, the learner would see the home return to its normal layout. */
async function resetHome() {
  await waitUntilFound(() => useAuth.getState().user === null, useAuth.subscribe, EXIT_WAIT_MS)
  useOnboardingHomeHandoffStore.getState().reset()
}
