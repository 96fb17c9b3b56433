/*
 * Builds the outermost tree of the app: providers first, then the controllers for the account and
 * the splash screen, then the screens with their overlays. The inner `ScreenBoundary` encloses
 * just the screens and overlays, so the two controllers lie outside it.
 */
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { AuthController } from '@/core/account/AuthController'
import { lazyScreen } from '@/core/lazyScreen'
import { settings } from '@/core/settings'
import { ScreenBoundary } from '@/design/layout/ScreenBoundary'
import { devPageName } from '@/dev/devPageName'
import { ActionSheetHost } from '@/platform/dialogs/actionSheet'
import { PhoneFrame } from '@/platform/screens/PhoneFrame'
import { PhoneProviders } from '@/platform/screens/PhoneProviders'
import { holdSplash } from '@/platform/screens/splash'
import { analytics } from '@/platform/services/analytics'
import { startCrashReports } from '@/platform/services/crashReports'
import { AppContainer } from './AppContainer'
import { RootNavigator } from './RootNavigator'
import { RootOverlays } from './RootOverlays'
import { SplashScreenController } from './SplashScreenController'
import { useAudioSession } from './useAudioSession'

// These three calls run when the module is loaded, so before `RootLayout` first renders. Crash
// reports come first, so that they are already started when the other two run.
startCrashReports(settings.crashReportsAddress)
analytics.start(settings.analyticsKey, settings.analyticsHost)
holdSplash()

/** The providers and overlays around all screens. */
export function RootLayout() {
  useAudioSession()
  return (
    <ScreenBoundary>
      <PhoneProviders>
        <SafeAreaProvider>
          <PhoneFrame>
            <ActionSheetHost>
              <AuthController />
              <SplashScreenController />
              <ScreenBoundary>
                <AppContainer>{devPageName ? <DevPage name={devPageName} /> : <RootNavigator />}</AppContainer>
                <RootOverlays />
              </ScreenBoundary>
            </ActionSheetHost>
          </PhoneFrame>
        </SafeAreaProvider>
      </PhoneProviders>
    </ScreenBoundary>
  )
}

/**
 * Wanted in advance only if a development page is named. In that case the page replaces the whole
 * navigator, but keeps the providers and overlays around it.
 */
const DevPage = lazyScreen(async () => (await import('@/dev/DevPage')).DevPage, { isWanted: () => !!devPageName })
