import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureWarning } from '@/core/report'
import { settings } from '@/core/settings'
import { classicColors } from './controls/colors'
import { Ionicons } from './controls/icons/Ionicons'
import { StyledText } from './controls/StyledText'

const REFRESH_MS = 60_000

/** Shows the server's notice at the top of the classic screens while the app's status is not "ok". */
export function AppStatusBanner() {
  const { top } = useSafeAreaInsets()
  const notice = useAppStatus()
  // Browsers report no inset for a status bar, so keep at least 8 pixels above the screens.
  if (!notice || notice.status === 'ok') return <View style={{ height: Math.max(top, 8) }} />
  return (
    <View style={{ paddingTop: top, backgroundColor: classicColors['light-red'] }}>
      <View style={{ margin: 16 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 }}>
          <Ionicons name="alert-circle" size={25} color={classicColors.red} />
          <StyledText type="smallTitle" style={{ flexShrink: 1, color: classicColors.red }}>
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

  const refresh = () => fetchAppStatus().then((fetched) => fetched && setAppStatus(fetched))
  useEffect(() => {
    void refresh()
    return onReturnToApp(refresh)
  }, [])
  useEffect(() => {
    if (!isShown) return
    const timer = setInterval(refresh, REFRESH_MS)
    return () => clearInterval(timer)
  }, [isShown])

  return appStatus
}

/** The response is not validated on purpose: the banner must appear even if the title or message is missing. */
async function fetchAppStatus(): Promise<AppStatus | undefined> {
  try {
    const response = await fetch(`${settings.apiHost}/app-status`)
    if (!response.ok) throw new Error(`Status ${response.status}`)
    return await response.json()
  } catch (error) {
    captureWarning('[AppStatusBanner] Failed to fetch app status', error)
  }
}
