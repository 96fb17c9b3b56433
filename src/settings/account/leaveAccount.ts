import { router } from 'expo-router'
import { forgetDeletedAccount, forgetDevice, leaveOnce } from '@/core/account/leaving'
import { useAuth } from '@/core/account/useAuth'
import { deleteAccount } from '@/core/api/user'
import { endSession } from '@/core/backend'
import { loadOpeningScreens } from '@/core/lazyScreen'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { firstFound, frame, wait } from '@/core/waiting'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

/** The longest wait for the home's exit, and for the intro to load. */
const EXIT_WAIT_MS = 4000

export const signOut = (userId: string | undefined) => leaveOnce(() => signOutOf(userId))

/** A learner whose account could not be deleted stays where they are. */
export const deleteAccountAndLeave = () => leaveOnce(deleteAndLeave)

async function signOutOf(userId: string | undefined) {
  await showHomeLeaving()
  if (userId) {
    await forgetDevice(userId).catch((error) => captureError('[Settings] Failed to remove device push token', error))
  }
  await showIntro()
  await endSession()
  await learnerGone()
  // Not before: the home would come down again in sight.
  useOnboardingHomeHandoffStore.getState().reset()
}

async function deleteAndLeave() {
  try {
    await deleteAccount()
  } catch (error) {
    captureError('[Settings] Failed to delete account', error)
    return useToastStore.getState().showError('settings.account.delete.error.message')
  }
  await showHomeLeaving()
  await showIntro()
  forgetDeletedAccount()
  useOnboardingHomeHandoffStore.getState().reset()
}

/** Closes the settings over a home that is already on its way out. */
async function showHomeLeaving() {
  useOnboardingHomeHandoffStore.getState().prepare({ mode: 'returning-user-signout' })
  await frame()
  router.dismissTo('/new/home')
}

async function showIntro() {
  const introLoads = Promise.race([loadOpeningScreens('newcomer'), wait(EXIT_WAIT_MS)])
  await firstFound(
    () => useOnboardingHomeHandoffStore.getState().signoutAnimationDone,
    useOnboardingHomeHandoffStore.subscribe,
    EXIT_WAIT_MS,
  )
  await introLoads
  // Over the home, whose tutor has risen to where the intro's stands: a replaced home would show itself anew.
  router.navigate('/new/onboarding/intro')
}

const learnerGone = () => firstFound(() => useAuth.getState().user === null, useAuth.subscribe, EXIT_WAIT_MS)
