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
import { useNotificationSettingsStore } from '@/core/stores/useNotificationSettingsStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { convert24HourTo12Hour, convertDateTo24HourTime, parseTimeToDate } from '@/core/time'
import { showAlert } from '@/platform/alert'
import { pickTime } from '@/platform/timePicker'

const REMINDER_TYPE = 'practice_reminder'
const DEFAULT_TIME = '17:00'
const MINUTE_STEP = 15

/** Reads and changes the practice reminder. The server sends it, but the device must allow notifications. */
export function useReminder() {
  const { t } = useLocalization()
  const { user } = useAuth()
  const storedSettings = useNotificationSettingsStore(({ settings }) => settings[REMINDER_TYPE])
  const isLoaded = useNotificationSettingsStore((store) => store.isLoaded)
  const updateSettings = useNotificationSettingsStore((store) => store.updateSettings)
  const { isAllowed, checkPermission, requestPermission } = useNotificationPermission()
  const { enabled = false, smart_scheduling: isSmart = true } = storedSettings ?? {}

  function updateReminder(changes: Partial<NotificationSettings>) {
    if (user) void updateSettings(user.id, REMINDER_TYPE, changes)
  }

  function showPermissionAlert() {
    showAlert(
      t('settings.notifications.notificationsDisabled'),
      t('settings.notifications.notificationsDisabledMessage'),
      [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('settings.system.open'), onPress: () => openNotificationSettings().then(checkPermission) },
      ],
    )
  }

  /** Without permission on this device, the reminder counts as off. */
  const isOn = enabled && isAllowed !== false
  const time = storedSettings?.preferred_time ?? DEFAULT_TIME
  return {
    isLoaded,
    isOn,
    isSmart,
    time: convert24HourTo12Hour(time),
    hasOwnTime: isOn && !isSmart,
    async toggle() {
      if (isAllowed ?? (await getNotificationPermissions())) return updateReminder({ enabled: !enabled })
      if (await requestPermission()) updateReminder({ enabled: true })
      else showPermissionAlert()
    },
    toggleSmart() {
      const needsTime = isSmart && !storedSettings?.preferred_time
      updateReminder({ smart_scheduling: !isSmart, ...(needsTime && { preferred_time: DEFAULT_TIME }) })
    },
    async chooseTime() {
      const labels = { done: t('common.done'), cancel: t('common.cancel') }
      const pickedTime = await pickTime({ value: parseTimeToDate(time), minuteStep: MINUTE_STEP, labels })
      if (pickedTime) updateReminder({ preferred_time: convertDateTo24HourTime(pickedTime) })
    },
  }
}

/** Checks the permission again when the learner returns to the app, because the system's settings can change it. */
function useNotificationPermission() {
  const [isAllowed, setAllowed] = useState<boolean | null>(null)
  const checkPermission = async () => setAllowed(await getNotificationPermissions())
  useEffect(() => {
    void checkPermission()
    return onReturnToApp(checkPermission)
  }, [])
  return {
    /** Null until it has been read. */
    isAllowed,
    checkPermission,
    async requestPermission() {
      const granted = (await canRequestNotificationPermissions()) && (await requestNotificationPermissions())
      if (granted) setAllowed(true)
      return granted
    },
  }
}
