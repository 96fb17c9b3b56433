import { router } from 'expo-router'
import { leaveOnce, stopDeviceReminders } from '@/core/account/leaving'
import { deleteAccount } from '@/core/api/user'
import { endSession, prepareSignOut } from '@/core/backend'
import { captureError, captureWarning } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { withLoadingOverlay } from '@/core/stores/useModalLoadingStore'

export const signOut = (userId: string | undefined) =>
  leaveOnce(async () => {
    await prepareSignOut()
    router.dismissTo('/(authenticated)/(tabs)')
    // On a slow line, this takes some seconds. Without the overlay, the learner could start a talk on the home.
    await withLoadingOverlay(async () => {
      if (userId) await stopReminders(userId)
      await endSession() // without a session, the navigator shows the onboarding
    })
  })

const stopReminders = (userId: string) =>
  stopDeviceReminders(userId).catch((error) => captureWarning('[signOut] Failed to remove device push token', error))

/** Deletes the account and signs out. If the account can't be deleted, the learner stays on this screen. */
export const deleteUser = ({ onFailure }: { onFailure: () => void }) =>
  leaveOnce(async () => {
    try {
      await withLoadingOverlay(deleteAccount)
    } catch (error) {
      captureError('[deleteUser] Failed to delete account', error)
      useClassicToastStore
        .getState()
        .showError('settings.account.delete.error.title', 'settings.account.delete.error.message')
      return onFailure()
    }
    router.dismissTo('/(authenticated)/(tabs)')
    await endSession()
  })
