/*
 * Wraps the navigator of the app. It starts the external services once, takes the screens out of
 * reach while the modal loading overlay is up, and decides from the flow and the path whether the
 * classic frame is needed.
 */
import { usePathname } from 'expo-router'
import { type ReactNode, useEffect } from 'react'
import { View } from 'react-native'
import { lazyScreen } from '@/core/lazyScreen'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { appInfo } from '@/platform/runtime/appInfo'
import { useActualWindowSize } from '@/platform/screens/useActualWindowSize'
import { attribution } from '@/platform/services/attribution'
import { initializeAppCheck } from '@/voice/socket/appCheck'
import { useIsNewFlow } from './useIsNewFlow'
import { useVersionUpdate } from './versionUpdate'

/** Starts services that run in the background, and adds the frame around the classic screens. */
export function AppContainer({ children }: { children: ReactNode }) {
  useActualWindowSize()
  useVersionUpdate()
  useExternalServices()

  const path = usePathname()
  // `useIsNewFlow` must stay on the left of `||`, or the hook would be skipped on some paths. The
  // slash in the last test keeps a path such as "/newest" from matching. When the result changes,
  // React mounts the children again, because their parent is different.
  const isNewScreen = useIsNewFlow() || path === '/new' || path.startsWith('/new/')
  const isCovered = useModalLoadingStore(({ loading }) => loading)
  return (
    <View {...unreachableIf(isCovered)} style={{ flex: 1 }}>
      {isNewScreen ? children : <ClassicFrame>{children}</ClassicFrame>}
    </View>
  )
}

/** Not loaded in advance, because most learners have the new screens. */
const ClassicFrame = lazyScreen(async () => (await import('@/classic/ClassicFrame')).ClassicFrame, {
  isWanted: () => false,
})

function useExternalServices() {
  // The empty list makes this run once after mounting. Neither service waits for the other, and a
  // failure is only reported, so the app goes on without it.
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
