/*
 * Wraps the screens in their common frame and starts the services that live as long as the app.
 * The current path and `useIsNewFlow` together decide whether the banner and the safe area apply.
 * Starting the services doesn't hold up rendering, and their failures are only reported.
 */
import { usePathname } from 'expo-router'
import { type ReactNode, useEffect } from 'react'
import { View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { appInfo } from '@/platform/appInfo'
import { attribution } from '@/platform/attribution'
import { initializeAppCheck } from '@/voice/appCheck'
import { AppStatusBanner } from './AppStatusBanner'
import { useIsNewFlow } from './useIsNewFlow'
import { useVersionUpdate } from './versionUpdate'

/** The frame around the screens; the classic ones stand below a banner and inside the safe area. */
export function AppContainer({ children }: { children: ReactNode }) {
  useVersionUpdate()
  useOutsideServices()

  const path = usePathname()
  // The slash matters: "/new/lesson" belongs to the new flow, but "/news" would not.
  const isNewFlow = useIsNewFlow() || path === '/new' || path.startsWith('/new/')
  return (
    <View style={{ flex: 1 }}>
      {!isNewFlow && <AppStatusBanner />}
      <SafeAreaView edges={isNewFlow ? [] : ['bottom', 'left', 'right']} style={{ flex: 1 }}>
        {children}
      </SafeAreaView>
    </View>
  )
}

function useOutsideServices() {
  // The empty dependency list starts both services once per mount. Neither waits for the other, so
  // one can fail while the other still starts.
  useEffect(() => {
    attribution
      .start(settings.attributionKey, settings.storeAppId)
      .catch((error) => captureError('[AppsFlyer] initSdk error', error))
    initializeAppCheck().catch((error) =>
      captureError('[AppContainer] Failed to initialize App Check', error, {
        code: error.code ?? 'unknown',
        platform: 'android',
        app_version: appInfo.version ?? 'unknown',
      }),
    )
  }, [])
}
