import { usePathname } from 'expo-router'
import { lazy, type ReactNode, Suspense, useEffect } from 'react'
import { View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { preloadAnimation } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { appInfo } from '@/platform/appInfo'
import { attribution } from '@/platform/attribution'
import { initializeAppCheck } from '@/voice/appCheck'
import { useIsNewFlow } from './useIsNewFlow'
import { useVersionUpdate } from './versionUpdate'

/** The frame around the screens. */
export function AppContainer({ children }: { children: ReactNode }) {
  useVersionUpdate()
  useOutsideServices()

  const path = usePathname()
  const isNewFlow = useIsNewFlow() || path === '/new' || path.startsWith('/new/')
  if (isNewFlow) return <View style={{ flex: 1 }}>{children}</View>
  return (
    <Suspense>
      <ClassicFrame>{children}</ClassicFrame>
    </Suspense>
  )
}

const ClassicFrame = lazy(async () => ({ default: (await import('./ClassicFrame')).ClassicFrame }))

function useOutsideServices() {
  const { authInitialized } = useAuth()
  useEffect(() => {
    // Every road through the app meets the tutor soon, but none begins with it: the first screen is loaded before.
    // Its views say themselves when the file is missing.
    if (authInitialized) preloadAnimation(animations.character).catch(() => {})
  }, [authInitialized])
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
