import { useEffect, useState } from 'react'
import {
  canRequestNotificationPermissions,
  getNotificationPermissions,
  requestNotificationPermissions,
} from '@/core/account/notificationPermission'
import { useAuth } from '@/core/account/useAuth'
import { onReturnToApp } from '@/core/onReturnToApp'
import { useNotificationSettingsStore } from '@/core/stores/useNotificationSettingsStore'

const TYPE = 'practice_reminder'
const DEFAULT_TIME = '17:00'

/** The learner's practice reminder. The server sends it; the device must allow it. */
export function useReminder({ onBlocked }: { onBlocked: () => void }) {
  const { user } = useAuth()
  const stored = useNotificationSettingsStore(({ settings }) => settings[TYPE])
  const updateSettings = useNotificationSettingsStore((store) => store.updateSettings)
  const { allowed, check, request } = useNotificationPermission()
  const { enabled = false, smart_scheduling: isSmart = true } = stored ?? {}

  function change(changes: typeof stored) {
    if (user) void updateSettings(user.id, TYPE, { ...stored, ...changes })
  }

  return {
    /** A reminder that the device holds back counts as none. */
    isOn: enabled && allowed !== false,
    isSmart,
    time: stored?.preferred_time ?? DEFAULT_TIME,
    checkPermission: check,
    async toggle() {
      if (allowed !== false) return change({ enabled: !enabled })
      if (await request()) change({ enabled: true })
      else onBlocked()
    },
    toggleSmart() {
      const needsTime = isSmart && !stored?.preferred_time
      change({ smart_scheduling: !isSmart, ...(needsTime && { preferred_time: DEFAULT_TIME }) })
    },
    setTime: (preferred_time: string) => change({ preferred_time }),
  }
}

/** May be changed in the system's settings while the app is away. */
function useNotificationPermission() {
  const [allowed, setAllowed] = useState<boolean | null>(null)
  const check = async () => setAllowed(await getNotificationPermissions())
  useEffect(() => {
    void check()
    return onReturnToApp(check)
  }, [])
  return {
    /** Null until it has been read. */
    allowed,
    check,
    async request() {
      const granted = (await canRequestNotificationPermissions()) && (await requestNotificationPermissions())
      if (granted) setAllowed(true)
      return granted
    },
  }
}
