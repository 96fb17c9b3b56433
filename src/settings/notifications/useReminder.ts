/*
 * Combines the stored settings of one notification type with this device's permission, and returns
 * the values and actions a screen needs to show and change the practice reminder. A small hook
 * holds the permission, reads it on mount and reads it again on return to the app. Changes to the
 * reminder go through `updateReminder` into the store, so this hook keeps no copy of the settings.
 */
import { useEffect, useState } from 'react'
import {
  canRequestNotificationPermissions,
  getNotificationPermissions,
  openNotificationSettings,
  requestNotificationPermissions,
} from '@/core/account/notificationPermission'
import { useAuth } from '@/core/account/useAuth'
import { onReturnToApp } from '@/core/onReturnToApp'
import type { NotificationSettings } from '@/core/records/user'
import { DEFAULT_SETTINGS, useNotificationSettingsStore } from '@/core/stores/useNotificationSettingsStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { convert24HourTo12Hour, convertDateTo24HourTime, parseTimeToDate } from '@/core/time'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { showAlert } from '@/platform/dialogs/alert'
import { pickTime } from '@/platform/dialogs/timePicker'

const REMINDER_TYPE = 'practice_reminder'
const DEFAULT_TIME = '17:00'
const MINUTE_STEP = 15

/** Reads and changes the practice reminder. The server sends it, but the device must allow notifications. */
export function useReminder() {
  const { t } = useLocalization()
  const { user } = useAuth()
  const data = useNotificationSettingsStore()
  const storedSettings = data.settings[REMINDER_TYPE]
  const { isAllowed, checkPermission, requestPermission } = useNotificationPermission()
  // Stored values win over the defaults key by key. Without stored settings the spread adds
  // nothing, and the defaults apply.
  const { enabled, smart_scheduling: isSmart } = { ...DEFAULT_SETTINGS, ...storedSettings }

  function updateReminder(changes: Partial<NotificationSettings>) {
    // Without a user, the change is dropped. The update is not awaited, so callers continue before
    // it has finished.
    if (user) void data.updateSettings(user.id, REMINDER_TYPE, changes)
  }

  function showPermissionAlert() {
    showAlert(
      t('settings.notifications.notificationsDisabled'),
      t('settings.notifications.notificationsDisabledMessage'),
      [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('settings.system.open'), onPress: openSystemSettings },
      ],
    )
  }

  async function openSystemSettings() {
    await openNotificationSettings()
    if (await checkPermission()) updateReminder({ enabled: true })
  }

  /** Without permission on this device, the reminder counts as off. */
  const isOn = enabled && isAllowed !== false

  // Android refuses a second request for the permission while its dialog is open.
  const toggle = useOneAtATime(async () => {
    // This tests `isOn`, not `enabled`. If `enabled` is true but the permission is denied, the
    // reminder shows as off, and a press asks for the permission instead of storing false.
    if (isOn) return updateReminder({ enabled: false })
    // Check again, because not every browser reports that the learner has allowed notifications.
    if ((await checkPermission()) || (await requestPermission())) updateReminder({ enabled: true })
    else showPermissionAlert()
  })

  const time = storedSettings?.preferred_time ?? DEFAULT_TIME
  return {
    data,
    isOn,
    isSmart,
    time: convert24HourTo12Hour(time),
    hasOwnTime: isOn && !isSmart,
    toggle,
    toggleSmart() {
      // The screen shows 17:00 when no time is stored. Turning smart scheduling off then saves
      // that time too, so that the stored time matches the shown one. With a stored time of 08:30,
      // only `smart_scheduling` is sent.
      const needsTime = isSmart && !storedSettings?.preferred_time
      updateReminder({ smart_scheduling: !isSmart, ...(needsTime && { preferred_time: DEFAULT_TIME }) })
    },
    async chooseTime() {
      const labels = {
        title: t('settings.notifications.reminderTime'),
        done: t('common.done'),
        cancel: t('common.cancel'),
      }
      // The picker starts from the 24-hour string, not from the 12-hour text that the hook
      // returns. An empty result leaves the stored time as it is.
      const pickedTime = await pickTime({ value: parseTimeToDate(time), minuteStep: MINUTE_STEP, labels })
      if (pickedTime) updateReminder({ preferred_time: convertDateTo24HourTime(pickedTime) })
    },
  }
}

/** Checks the permission again when it may have changed, for example in the system's settings. */
function useNotificationPermission() {
  // Null differs from false: `isOn` tests for false, so an enabled reminder doesn't flash as off
  // before the first read.
  const [isAllowed, setAllowed] = useState<boolean | null>(null)
  async function checkPermission() {
    const isAllowedNow = await getNotificationPermissions()
    setAllowed(isAllowedNow)
    return isAllowedNow
  }
  useEffect(() => {
    void checkPermission()
    return onReturnToApp(checkPermission)
  }, [])
  return {
    /** Null until it has been read. */
    isAllowed,
    checkPermission,
    async requestPermission() {
      // The request is made only if the device can still be asked. Otherwise this is false, and
      // `toggle` shows the alert that leads to the system's settings.
      const granted = (await canRequestNotificationPermissions()) && (await requestNotificationPermissions())
      if (granted) setAllowed(true)
      return granted
    },
  }
}
