import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureWarning } from '@/core/report'
import { settings } from '@/core/settings'
import { classicColors } from './controls/colors'
import { Ionicons } from './controls/icons/Ionicons'
import { StyledText } from './controls/StyledText'

/** A notice written on the server, above the classic screens while the status is not "ok". */
export function AppStatusBanner() {
  const { top } = useSafeAreaInsets()
  const notice = useAppStatus()
  // A browser has no status bar that would keep the screens off its edge.
  if (!notice || notice.status === 'ok') return <View style={{ height: Math.max(top, 8) }} />
  return (
    <View style={{ paddingTop: top, backgroundColor: classicColors['light-red'] }}>
      <View style={{ margin: 16 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 }}>
          <Ionicons name="alert-circle" size={25} color={classicColors.red} />
          <StyledText type="smallTitle" style={{ color: classicColors.red }}>
            {notice.title}
          </StyledText>
        </View>
        <StyledText type="small" style={{ color: classicColors.red }}>
          {notice.message}
        </StyledText>
      </View>
    </View>
  )
}

type AppStatus = {
  status?: string
  title?: string
  message?: string
}

function useAppStatus() {
  const [appStatus, setAppStatus] = useState<AppStatus>()
  const isShown = !!appStatus && appStatus.status !== 'ok'

  const read = () => fetchAppStatus().then((fetched) => fetched && setAppStatus(fetched))
  useEffect(() => {
    void read()
    return onReturnToApp(read)
  }, [])
  useEffect(() => {
    if (!isShown) return
    const timer = setInterval(read, 60_000)
    return () => clearInterval(timer)
  }, [isShown])

  return appStatus
}

/** The document is public and read as it comes: a malformed one still tells the learner that something is up. */
async function fetchAppStatus(): Promise<AppStatus | undefined> {
  try {
    const response = await fetch(`${settings.apiHost}/app-status`)
    if (!response.ok) throw new Error(`Status ${response.status}`)
    return await response.json()
  } catch (error) {
    captureWarning('[AppStatusBanner] Failed to fetch app status', error)
  }
}
