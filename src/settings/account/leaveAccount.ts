import { router } from 'expo-router'
import { leaveOnce, stopDeviceReminders } from '@/core/account/leaving'
import { useAuth } from '@/core/account/useAuth'
import { deleteAccount } from '@/core/api/user'
import { endSession, prepareSignOut } from '@/core/backend'
import { loadOpeningScreens } from '@/core/lazyScreen'
import { captureError } from '@/core/report'
import { withLoadingOverlay } from '@/core/stores/useModalLoadingStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { wait, waitForNextFrame, waitUntilFound } from '@/core/waiting'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

/** Longest time in ms to wait for the home's animation, for the intro to load, or for the session to end. */
const EXIT_WAIT_MS = 4000

export const signOut = (userId: string | undefined) => leaveOnce(() => runSignOut(userId))

/** If the deletion fails, the learner stays in the settings and sees an error. */
export const deleteAccountAndLeave = () => leaveOnce(runDeletion)

async function runSignOut(userId: string | undefined) {
  await prepareSignOut()
  const remindersStopped =
    userId &&
    stopDeviceReminders(userId).catch((error) => captureError('[Settings] Failed to remove device push token', error))
  await startHomeExit()
  await showIntro()
  await remindersStopped
  await leaveHome()
}

async function runDeletion() {
  try {
    await withLoadingOverlay(deleteAccount)
  } catch (error) {
    captureError('[Settings] Failed to delete account', error)
    return useToastStore.getState().showError('settings.account.delete.error.message')
  }
  await startHomeExit()
  await showIntro()
  await leaveHome()
}

/** Starts the exit animation of the home, and closes the settings above it. */
async function startHomeExit() {
  useOnboardingHomeHandoffStore.getState().prepare({ mode: 'returning-user-signout' })
  await waitForNextFrame()
  router.dismissTo('/new/home')
}

async function showIntro() {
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

async function leaveHome() {
  await endSession()
  await waitUntilFound(() => useAuth.getState().user === null, useAuth.subscribe, EXIT_WAIT_MS)
  // Reset this last. Otherwise, the learner would see the home return to its normal layout.
  useOnboardingHomeHandoffStore.getState().reset()
}
